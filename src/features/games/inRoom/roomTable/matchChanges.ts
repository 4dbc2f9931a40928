import type { Ludo106ResultItem, Ludo106RoomTable, LudoServerEvents } from '@protocol/ludo'
import { numberOf } from '@/core/records'

type Winner = { name?: string; avatar?: string; isBot?: boolean }
export type MatchResult = { winner?: Winner; prize: number; commission: number }

/** What somebody sees of the matches at the room's table. */
export type Match = {
  /** On show, also for a moment after its end. */
  gameId: string | null
  /** The server's word on the one on show, until its last move has been seen. */
  pending: MatchResult | null
  /** To be read. */
  result: MatchResult | null
}

export const noMatch: Match = { gameId: null, pending: null, result: null }

type MatchChange =
  | { type: 'table'; table?: Ludo106RoomTable | null }
  | { type: 'result'; gameId: string; result: MatchResult }
  /** Nothing of it is left to see. `result`: as the board itself has it. */
  | { type: 'ended'; gameId: string; result?: MatchResult }
  | { type: 'read' }

export function changeMatch(match: Match, change: MatchChange): Match {
  switch (change.type) {
    case 'table': {
      const { status, gameId = null } = change.table ?? {}
      return status === 'live' && gameId && gameId !== match.gameId ? { ...noMatch, gameId } : match
    }
    case 'result':
      return change.gameId === match.gameId ? { ...match, pending: change.result } : { ...match, result: change.result }
    case 'ended':
      return change.gameId === match.gameId
        ? { ...noMatch, result: match.pending ?? change.result ?? match.result }
        : match
    case 'read':
      return { ...match, result: null }
  }
}

export const readResult = ({ winner, prize, commission }: LudoServerEvents['l106r:result']): MatchResult => ({
  winner: winner ?? undefined,
  prize: numberOf(prize),
  commission: numberOf(commission),
})

/** Nobody who plays: nothing to tell. */
export function rankedResult(
  items: readonly Ludo106ResultItem[],
  players: readonly ({ uid: string } & Winner)[],
): MatchResult | undefined {
  const [first] = [...items].sort((one, other) => one.rank - other.rank)
  const winner = players.find(({ uid }) => uid === first?.uid)
  return winner && { winner, prize: first?.reward ?? 0, commission: 0 }
}
