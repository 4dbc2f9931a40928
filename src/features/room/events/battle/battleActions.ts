import type { BattlePlan } from '@protocol/battles'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { handleChangeMicMode } from '../../state/hostOptions.room'
import { canPrepareBattle } from '../roomModes'

/** Everybody sees the teams' seats, and waits for the host to start. False: it can't be now, and that was said. */
export function prepareBattle(plan: BattlePlan): boolean {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  // A co-owner may have opened a scoreboard since the question was asked.
  if (!roomId || !canPrepareBattle() || !handleChangeMicMode(9)) return false
  if (!emitSocketEvent('battle:prepare', { roomId, ...plan })) return false
  useRoom.setState({ battlePrep: plan })
  return true
}

/** The preparation stays until the battle is there. False: nothing was sent. */
export function startBattle(): boolean {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { battlePrep } = useRoom.getState()
  return Boolean(roomId && battlePrep && isOnline() && emitSocketEvent('battle:start', { roomId, ...battlePrep }))
}

/** Calls off the preparation at once, or asks the server to end the battle. */
export function cancelBattle(): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId || !isOnline()) return
  if (useRoom.getState().activeBattle) emitSocketEvent('battle:cancel', { roomId })
  else if (emitSocketEvent('battle:prepare_cancel', { roomId })) useRoom.setState({ battlePrep: null })
}
