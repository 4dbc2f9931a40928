import type { ClearMode, ScoreboardNews, ScoreboardResult } from '@protocol/scoreboard'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import type { NamingWords } from '@/features/visit/chat/chatTypes'
import type { RoomState } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import type { SeatScore } from './scoreboardState'

type BoardChange = {
  board: Pick<RoomState, 'scoreboard' | 'seatScores'>
  /** A line for the chat, and the name that stands out in it. */
  notice: { words: NamingWords; username: string } | null
  /** Of a round that has just ended. */
  result: ScoreboardResult | null
}

const t = i18n.bind('liveRoom')

/** What news of the scoreboard mean for the room. Null when they say nothing of a board. */
export function readBoard(news: Partial<ScoreboardNews>): BoardChange | null {
  const { status, isManual, duration, startedAt = null, endsAt = null, roundId = null } = news
  if (!status) return null
  const scoreboard = {
    status,
    clearMode: clearModeOf(news),
    isManual: isManual === true,
    duration: Number(duration) || 0,
    startedAt,
    endsAt,
    roundId,
  }
  return {
    board: status === 'off' ? { scoreboard: null, seatScores: {} } : { scoreboard, seatScores: toSeatMap(news.seats) },
    notice: noticeFor(news),
    result: resultOf(news),
  }
}

const clearModeOf = ({ clearMode }: Partial<ScoreboardNews>): ClearMode =>
  clearMode === 'leave_room' ? 'leave_room' : 'leave_seat'

const listOf = <Item>(list: Item[] | null | undefined): Item[] => (Array.isArray(list) ? list.filter(Boolean) : [])

function toSeatMap(seats: ScoreboardNews['seats'] | undefined): Record<number, SeatScore> {
  const known = listOf(seats).filter(({ seatNumber }) => typeof seatNumber === 'number')
  return Object.fromEntries(
    known.map(({ seatNumber, score, boardLevel, user }) => [
      seatNumber - 1,
      { score: Number(score) || 0, level: Number(boardLevel) || 1, user: user || null },
    ]),
  )
}

function resultOf({ act, result }: Partial<ScoreboardNews>): ScoreboardResult | null {
  const standings = listOf(result?.standings)
  const isOver = act === 'prepare' || act === 'close'
  return isOver && standings.length > 0 ? { draw: result?.draw === true, standings } : null
}

function noticeFor(news: Partial<ScoreboardNews>): BoardChange['notice'] {
  const host = { name: localizeHiddenName(news.hostName) }
  const winner = { name: localizeHiddenName(news.lastWinnerName) }
  switch (news.act) {
    case 'open': {
      const { isManual, duration } = news
      const rule = t(clearModeOf(news) === 'leave_room' ? 'scoreboard.resetLeaveRoom' : 'scoreboard.resetLeaveSeat')
      const minutes = isManual ? 0 : Math.round((Number(duration) || 0) / 60)
      const length = isManual ? t('scoreboard.durationManual') : t('scoreboard.durationLimit', { count: minutes })
      return { words: t.parts('scoreboard.noticeOpen', { host, duration: length, rule }), username: host.name }
    }
    case 'close':
      return { words: t.parts('scoreboard.noticeClose', { host }), username: host.name }
    case 'clean':
      return winner.name
        ? { words: t.parts('scoreboard.noticeResetWinner', { host, winner }), username: winner.name }
        : { words: t.parts('scoreboard.noticeReset', { host }), username: host.name }
    default:
      return null
  }
}
