/** For data from outside: a list, a text or an error page is no record. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The records of a list, whatever came in its place or stands between them. */
export function recordsIn<Row extends object>(list: readonly (Row | null)[] | null | undefined): Row[]
export function recordsIn(list: unknown): Record<string, unknown>[]
export function recordsIn(list: unknown): unknown[] {
  return Array.isArray(list) ? list.filter(isRecord) : []
}

/** The text under this name, if there is a record with one. */
export function textIn(value: unknown, name: string): string | undefined {
  const text = isRecord(value) ? value[name] : undefined
  return typeof text === 'string' && text ? text : undefined
}

/** Its fields, none when it is no record. */
export const fieldsOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {})

/** What a table says to a word from outside. Newer services know more words, and "constructor" is none of ours. */
export const entryOf = <Table extends object>(
  table: Table,
  word: string | undefined,
): Table[keyof Table] | undefined =>
  word !== undefined && Object.hasOwn(table, word) ? table[word as keyof Table] : undefined

/** Some services say it as a number or a text, and "false" is a text as well. */
export const isYes = (flag: unknown): boolean => ['1', 'true'].includes(String(flag))

/** 0 for what is no number. */
export const numberOf = (value: unknown): number => Number(value) || 0

/** Undefined for what is no number: for where a missing one isn't 0. */
export function knownNumber(value: unknown): number | undefined {
  const isSaid = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '')
  return isSaid && Number.isFinite(Number(value)) ? Number(value) : undefined
}
