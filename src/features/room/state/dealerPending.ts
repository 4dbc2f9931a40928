import { staffDealerHolds, staffIsOwner } from '@/features/staff/ownerApi'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Transfers of coin dealers that wait for the owner of the staff side. 0 for everybody else. */
    dealerPending: number
  }
}
addRoomState({ dealerPending: 0 })

const EVERY_MS = 30_000

/** Unknown until the server has said it once in a visit. */
let isOwner: boolean | undefined
visit.onStart(() => {
  isOwner = undefined
})

/** A failed question is asked again next time. */
async function check(): Promise<void> {
  const { signal } = visit
  isOwner ??= await staffIsOwner()
  if (!isOwner || signal.aborted) return
  const { pending } = await staffDealerHolds()
  if (!signal.aborted) useRoom.setState({ dealerPending: pending?.count ?? 0 })
}

/** Keeps the count up to date. Gives back how to stop. */
export function watchDealerHolds(): () => void {
  const look = () => void check().catch(() => {})
  look()
  const timer = setInterval(look, EVERY_MS)
  return () => clearInterval(timer)
}
