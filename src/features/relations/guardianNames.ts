import type { GuardianConfig } from '@protocol/guardians'
import { i18n } from '@/i18n/i18n'

/** By type. Keys below "guardian." come first, should a language have them. */
const names: Record<number, [key: string, name: string]> = {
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

const text = (key: string, name: string) => i18n.t(`screens:guardian.${key}`, name)

/** What two people are to each other. The server may have names of its own. */
export function relateNameTr(type: unknown, config?: GuardianConfig | null): string {
  const known = Number(type) || 0
  const ofServer = config?.relateNames?.[String(known)]
  if (ofServer) return ofServer
  const own = names[known]
  if (own) return text(...own)
  const other = config?.relateTypes?.find((entry) => Number(entry.type) === known)
  return other?.label || text('relGuardian', 'Koruyucu')
}

export const confidantWord = (): string => text('confidantWord', 'Sırdaş')
