import type { GuardianConfig } from '@protocol/guardians'
import { dateText } from '@/core/times'
import { i18n } from '@/i18n/i18n'
import { TIER_RING, tierKey, tierNameTr as tierWords } from './guardianTiers'

/** By type. Keys below "guardian." come first, should a language have them. */
const names: Record<number, readonly [key: string, name: string]> = {
  1: ['relCp', 'CP'],
  2: ['relSweetie', 'Tatlım'],
  3: ['relGuardian', 'Koruyucu'],
  4: ['relMate', 'Dostum'],
  5: ['relConfidant', 'Sırdaş'],
  6: ['relBestie', 'Kanka'],
  7: ['relSidekick', 'Yardımcı'],
  8: ['relDream', 'Hayal partneri'],
  9: ['relBfGf', 'Sevgili'],
  10: ['relCouple', 'Eş'],
  11: ['relLover', 'Aşık'],
}

/** Profiles and cards have other words for two of them. */
const onProfiles: Record<number, string> = { 1: 'Yakın arkadaş', 11: 'Aşk' }

type Config = GuardianConfig | null | undefined

const text = (key: string, name: string, values?: Record<string, number>) =>
  i18n.t(`screens:guardian.${key}`, name, values)
const nameIn = (config: Config, type: number) => config?.relateNames?.[String(type)]
const labelIn = (config: Config, type: number) =>
  config?.relateTypes?.find((entry) => Number(entry.type) === type)?.label

/** What two people are to each other. The server may have names of its own. */
export function relateNameTr(type: unknown, config?: Config): string {
  const known = Number(type) || 0
  const own = names[known]
  return nameIn(config, known) || (own && text(...own)) || labelIn(config, known) || text('relGuardian', 'Koruyucu')
}

/** The same on profiles and cards, in every language. */
export function relateTypeNameTr(type: unknown, config?: Config): string {
  const known = Number(type) || 0
  const name = nameIn(config, known)
  if (name) return name
  const label = labelIn(config, known)
  const own = names[known]?.[1]
  return (label ? own || label : onProfiles[known] || own) || 'Koruyucu'
}

export const confidantWord = (): string => text('confidantWord', 'Sırdaş')
/** The same within a sentence. */
export const confidantWithin = (): string => confidantWord().toLocaleLowerCase('tr')

/** A guardian's tier by name. */
export function tierNameTr(level: unknown): string {
  const known = Number(level)
  if (!(known > 0)) return '—'
  const key = tierKey(known)
  const name = key === 'silver' ? 'Gümüş LV{{n}}' : tierWords(known)
  return text(`tier${key.charAt(0).toUpperCase()}${key.slice(1)}`, name, { n: known })
}

export const tierRingColors = (level: unknown) => TIER_RING[tierKey(level)]

/** "2026-03-05"; "—" without a date. */
export const formatYmd = (date: string | null | undefined): string => dateText(date, 'yyyy-MM-dd') || '—'
