import { isRecord } from '@/core/records'

type Values = { number: number; text: string; flag: boolean; list: readonly unknown[] }
type Kind = keyof Values
type Field = readonly [keys: readonly string[], kind: Kind, otherwise: Values[Kind] | null]

type Read<Fields extends Record<string, Field>> = {
  -readonly [Name in keyof Fields]: Values[Fields[Name][1]] | (Fields[Name][2] extends null ? null : never)
}

/**
 * Makes a fixed record of one that comes from outside: `{ level: [['level', 'levelNo'], 'number', 0] }`.
 * The first key that holds anything decides, even when that is of another kind and gives the default.
 */
export function readFields<const Fields extends Record<string, Field>>(source: unknown, fields: Fields): Read<Fields> {
  const read = ([keys, kind, otherwise]: Field) => {
    const value = firstOf(source, keys)
    return value === undefined ? otherwise : (convert[kind](value) ?? otherwise)
  }
  return Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, read(field)])) as Read<Fields>
}

const convert: { [Name in Kind]: (value: unknown) => Values[Name] | undefined } = {
  number(value) {
    const number = Number(value)
    return Number.isFinite(number) ? number : undefined
  },
  text: (value) => (typeof value === 'string' && value.trim()) || undefined,
  flag: Boolean,
  list: (value) => (Array.isArray(value) ? value : undefined),
}

export const toNumber = (value: unknown): number => convert.number(value) ?? 0

/** What stands under the first of these keys that holds anything. "tracks.wealth" is a key within a record. */
export const firstOf = (source: unknown, keys: readonly string[]): unknown =>
  keys.map((key) => key.split('.').reduce(valueIn, source)).find((value) => value != null)

const valueIn = (record: unknown, key: string): unknown => (isRecord(record) ? record[key] : undefined)
