import type { SpecialIdCheck } from '@protocol/staff'
import { useQuery } from '@tanstack/react-query'
import { useSettled } from '@/core/useSettled'
import { colors } from '@/ui/theme'
import { idCheckQuery } from './userQueries'

const PAUSE_MS = 400

/** Whether somebody can have an ID. An answer counts for its own text only, however late it comes. */
export function useIdCheck(value: string, userId: string): { isFree: boolean; words: string; color: string } {
  const settled = useSettled(value, PAUSE_MS)
  const { data, isFetching } = useQuery(idCheckQuery(userId, settled))
  if (!value) return { isFree: false, words: '', color: colors.textMuted }
  if (settled !== value || isFetching) return { isFree: false, words: 'Kontrol ediliyor…', color: colors.textMuted }
  if (data?.available) return { isFree: true, words: '✅ Müsait', color: colors.success }
  return { isFree: false, words: data ? refusalOf(data) : 'Kontrol edilemedi', color: colors.error }
}

function refusalOf({ reason, holder, message }: SpecialIdCheck): string {
  if (reason !== 'TAKEN') return message || 'Geçersiz format'
  return `⛔ Alınmış — ${holder?.username || '?'} (ID ${holder?.playerId || '?'})`
}
