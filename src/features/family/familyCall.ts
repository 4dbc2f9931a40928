import type { FamilyCall } from '@protocol/family'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { begin, untilFree } from '@/core/busy'
import { serverNow } from '@/core/serverClock'
import { msOf } from '@/core/times'

const SHORTEST_MS = 1000

/** The call on show. A card that leaves still shows its call. */
export const useFamilyCall = create<{ call: FamilyCall | null; isOpen: boolean }>(() => ({ call: null, isOpen: false }))

let timer: ReturnType<typeof setTimeout> | undefined
let beFree = () => {}

/** Shows a call until it expires, in place of the one before. One without a room leads nowhere. */
export async function showFamilyCall(call: FamilyCall): Promise<void> {
  if (!call.roomId) return
  clearTimeout(timer)
  const mine = setTimeout(hideFamilyCall, timeLeft(call.expiresAt))
  timer = mine
  await untilFree('familyCall')
  if (timer !== mine) return
  beFree()
  beFree = begin('familyCall')
  useFamilyCall.setState({ call, isOpen: true })
}

export function hideFamilyCall(): void {
  clearTimeout(timer)
  timer = undefined
  beFree()
  useFamilyCall.setState({ isOpen: false })
}

onSessionEnd(hideFamilyCall)

/** A time that is missing or can't be read has passed. */
function timeLeft(expiresAt: FamilyCall['expiresAt']): number {
  const end = msOf(expiresAt) || 0
  return Math.max(SHORTEST_MS, end - serverNow())
}
