import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import { type Giving, giveGift } from './giveGift'

const BATCH_MS = 1000
const TAPS_A_BATCH = 4

/** One press on "Send", then further taps as an app gathers them: a batch a second. */
export function combo(service: Service, room: Room, from: SessionUser, giving: Giving, taps: number): void {
  const { clock } = service
  giveGift(service, room, from, giving)
  for (let sent = 1, batch = 1; sent < taps; sent += TAPS_A_BATCH, batch++) {
    const quantity = (giving.quantity ?? 1) * Math.min(TAPS_A_BATCH, taps - sent)
    clock.at(clock.now() + batch * BATCH_MS, () => giveGift(service, room, from, { ...giving, quantity }))
  }
}
