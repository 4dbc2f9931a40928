import type { Language } from '@/i18n/languages'
import type { Namespace, TextKey } from '@/i18n/textTypes'

/** Any lookup: these names stand on pages, in rooms and within sentences. */
export type Say = {
  (key: WholeKey, values?: { n: number }): string
  named(key: string, said: string | null | undefined, saidIn?: Language): string
}

/** With its namespace in front. */
export type WholeKey = Extract<TextKey<'common'>, `${Namespace}:${string}`>

/** What a couple can be to each other, in the order in which it is offered. */
export const coupleTypes = ['bestie', 'bfgf', 'couple', 'lover', 'confidant'] as const

/** Without a type, or with one that this app doesn't know: "CP", or what is given in its place. */
export function coupleTypeName(say: Say, type: string | null | undefined, unknown = 'CP'): string {
  const known = coupleTypes.find((each) => each === type)
  return known ? say(`screens:couple.type.${known}`) : unknown
}

/** A paid upgrade. `said`: as the service names it. */
export const upgradeName = (say: Say, type: string | null | undefined, said: string | undefined): string =>
  say.named(`screens:cpUpgrade.type.${type}`, said || type, 'tr')
