import { AppEvents } from '@/core/buses'
import { call } from '@/core/calls/call'
import { refreshCpAssetsIfStale } from '@/features/relations/cpAssets'
import { byItself } from '@/features/visit/drawings'
import { addRoomState, type RoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { warmEffect } from '@/ui/pictures/warmEffect'
import { isBattleOn } from '../events/battle/battleState'
import { noPairs, type PairTables, seatDecorations, toPairTables } from './seatPairs'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Who on the seats belongs together. */
    pairs: PairTables
    /** What plays between the seats of a couple. */
    seatEffectUrl: string | null
  }
}
addRoomState({ pairs: noPairs, seatEffectUrl: null })

/** A room that fills up asks once. */
const QUIET_MS = 400

const show = byItself((change: Partial<RoomState>) => useRoom.setState(change))

let asked = ''
/** Calls off the question that still waits, and drops an answer on its way. */
let forget = () => {}

useRoom.subscribe((room, before) => {
  const isSame = (['seats', 'roomGameMode'] as const).every((part) => room[part] === before[part])
  if (!isSame || isBattleOn(room) !== isBattleOn(before)) followPairs(idsOf(room))
})
visit.onStart(refreshCpAssetsIfStale)
AppEvents.on('relations_updated', () => {
  asked = ''
  followPairs(idsOf(useRoom.getState()))
})

/** Nobody while teams fight: their colours count then. */
function idsOf(room: RoomState): string[] {
  if (room.roomGameMode || isBattleOn(room)) return []
  return [...new Set(room.seats.flatMap((slot) => slot?.id ?? []))].sort()
}

/** Whoever changes the seat is still with the same people. */
function followPairs(userIds: string[]): void {
  const key = userIds.join()
  if (key === asked) return
  asked = key
  forget()
  if (userIds.length < 2) {
    useRoom.setState({ pairs: noPairs })
    return
  }
  let isWanted = true
  let callOff = () => {}
  const ask = async (waitMs: number) => {
    const answer = await call('POST /relationships/room-pairs', {}, { userIds }).catch(() => null)
    if (!isWanted) return
    if (!answer) {
      callOff = visit.after(waitMs, () => ask(5 * waitMs))
      return
    }
    const { seatEffectUrl = null } = answer
    show({ pairs: toPairTables(answer) })
    // Until it is here, couples wear their badge.
    if (seatEffectUrl) await warmEffect(seatEffectUrl)
    if (isWanted) show({ seatEffectUrl })
  }
  callOff = visit.after(QUIET_MS, () => ask(5 * QUIET_MS))
  forget = () => {
    isWanted = false
    callOff()
  }
}

let last: (Pick<RoomState, 'pairs' | 'seats'> & { decorations: Readonly<Record<string, string>> }) | undefined

/** For `useRoom`. Reckoned once for all seats. */
export function decorationOf({ pairs, seats }: RoomState, userId: string | undefined): string | undefined {
  if (last?.pairs !== pairs || last.seats !== seats) {
    last = { pairs, seats, decorations: seatDecorations(pairs, seats) }
  }
  return last.decorations[userId ?? '']
}
