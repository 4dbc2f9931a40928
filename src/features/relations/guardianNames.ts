import type { GuardianConfig } from '@protocol/guardians'
import { dateText } from '@/core/times'
import type { Say, WholeKey } from './coupleTypes'
import { TIER_RING, tierKey } from './guardianTiers'

/** By type. */
const names: Record<number, WholeKey> = {
  1: 'screens:guardian.relCp',
  2: 'screens:guardian.relSweetie',
  3: 'screens:guardian.title',
  4: 'screens:guardian.relMate',
  5: 'screens:couple.type.confidant',
  6: 'screens:couple.type.bestie',
  7: 'screens:guardian.relSidekick',
  8: 'screens:guardian.relDream',
  9: 'screens:couple.type.bfgf',
  10: 'screens:couple.type.couple',
  11: 'screens:guardian.relLover',
}

/** Profiles and cards have other words for two of them. */
const onProfiles: Record<number, WholeKey> = {
  1: 'screens:guardian.relCloseFriend',
  11: 'screens:guardian.relLove',
}

type Config = GuardianConfig | null | undefined

const nameIn = (config: Config, type: number) => config?.relateNames?.[String(type)]
const labelIn = (config: Config, type: number) =>
  config?.relateTypes?.find((entry) => Number(entry.type) === type)?.label

/** What two people are to each other. The service may have names of its own. */
export function relateNameTr(say: Say, type: unknown, config?: Config): string {
  const known = Number(type) || 0
  const [said, key] = [nameIn(config, known), names[known]]
  return key ? say.named(key, said, 'tr') : said || labelIn(config, known) || say('screens:guardian.title')
}

/** The same on profiles and cards. */
export function relateTypeNameTr(say: Say, type: unknown, config?: Config): string {
  const known = Number(type) || 0
  const key = labelIn(config, known) ? undefined : onProfiles[known]
  return key ? say.named(key, nameIn(config, known), 'tr') : relateNameTr(say, type, config)
}

/** A guardian's tier by name. `none`: for who has none yet. */
export function tierNameTr(say: Say, level: unknown, none = '—'): string {
  const known = Number(level)
  // Not a number counts as none.
  return known > 0 ? say(`screens:guardian.tier.${tierKey(known)}`, { n: known }) : none
}

export const tierRingColors = (level: unknown) => TIER_RING[tierKey(level)]

/** "2026-03-05"; "—" without a date. */
export const formatYmd = (date: string | null | undefined): string => dateText(date, 'yyyy-MM-dd') || '—'
