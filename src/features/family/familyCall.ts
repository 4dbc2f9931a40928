import type { FamilyCall } from '@protocol/family'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { takeTurn } from '@/core/busy'
import { serverNow } from '@/core/serverClock'
import { msOf } from '@/core/times'

const SHORTEST_MS = 1000

/** The call on show. A card that leaves still shows its call. */
export const useFamilyCall = create<{ call: FamilyCall | null; isOpen: boolean }>(() => ({ call: null, isOpen: false }))

let timer: ReturnType<typeof setTimeout> | undefined
/** The newest one, on show or waiting for its turn. */
let latest: FamilyCall | null = null
let giveUp = () => {}

/** Shows a call until it expires, in place of the one before. One without a room leads nowhere. */
export function showFamilyCall(news: FamilyCall): void {
  if (!news.roomId) return
  // Some services name rooms by number, and whoever goes there compares texts.
  const call = { ...news, roomId: String(news.roomId) }
  clearTimeout(timer)
  timer = setTimeout(hideFamilyCall, timeLeft(call.expiresAt))
  const isFirst = latest === null
  latest = call
  if (isFirst) giveUp = takeTurn(() => useFamilyCall.setState({ call: latest, isOpen: true }))
  else if (useFamilyCall.getState().isOpen) useFamilyCall.setState({ call })
}

export function hideFamilyCall(): void {
  clearTimeout(timer)
  latest = null
  giveUp()
  useFamilyCall.setState({ isOpen: false })
}

onSessionEnd(hideFamilyCall)

/** A time that is missing or can't be read has passed. */
function timeLeft(expiresAt: FamilyCall['expiresAt']): number {
  const end = msOf(expiresAt) || 0
  return Math.max(SHORTEST_MS, end - serverNow())
}
