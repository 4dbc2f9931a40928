import { ApiError } from '@protocol/apiError'
import type { ScoreboardRoundDetail, ScoreboardRoundSummary } from '@protocol/scoreboard'
import { clock, dateText } from '@/core/times'
import { socketAsk } from '@/features/visit/line/socketAsk'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { maskNick } from './maskStandings'

export async function fetchHistory(): Promise<ScoreboardRoundSummary[]> {
  const roomId = currentRoomId()
  const { rounds, failed } = await socketAsk(
    'scoreboard:history',
    { roomId },
    { answer: 'scoreboard:history_result', accepts: (answer) => String(answer.roomId) === roomId },
  )
  if (failed) throw new ApiError('refused', '')
  const { hidden } = useRoom.getState()
  return (rounds ?? []).map((round) => ({ ...round, winner: round.winner && maskNick(round.winner, hidden) }))
}

export async function fetchRoundDetail(roundId: string): Promise<ScoreboardRoundDetail> {
  const roomId = currentRoomId()
  const { detail, failed } = await socketAsk(
    'scoreboard:detail',
    { roomId, roundId },
    {
      answer: 'scoreboard:detail_result',
      accepts: (answer) => String(answer.roomId) === roomId && answer.roundId === roundId,
    },
  )
  if (failed || !detail) throw new ApiError('refused', '')
  const { hidden } = useRoom.getState()
  return { ...detail, users: (detail.users ?? []).map((user) => maskNick(user, hidden)) }
}

const NONE = '—'

export const formatDateTime = (time: string | undefined): string => dateText(time, 'dd.MM.yyyy HH:mm:ss') || NONE

export function formatRoundLength(start: string | undefined, end: string | undefined): string {
  const ms = Date.parse(end ?? '') - Date.parse(start ?? '')
  return Number.isNaN(ms) ? NONE : clock(ms / 1000, '[hh:]mm:ss')
}
