import { i18n } from '@/i18n/i18n'

/** What a couple can be to each other, in the order in which it is offered. */
const names: Record<string, string> = {
  bestie: 'Kanka',
  bfgf: 'Sevgili',
  couple: 'Eş',
  lover: 'Ruh Eşi',
  confidant: 'Sırdaş',
}

export const coupleTypes: readonly string[] = Object.keys(names)

/** Without a type, or with one that this app doesn't know: "CP", or what is given in its place. */
export function coupleTypeName(type: string | null | undefined, unknown = 'CP'): string {
  const name = Object.hasOwn(names, type ?? '') && names[type ?? '']
  return name ? i18n.t(`screens:couple.type.${type}`, name) : unknown
}
