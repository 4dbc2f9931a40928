import type { SessionUser } from '@protocol/auth'
import type { FlyingAnswer } from '@protocol/roomChat'
import type { Service } from '../../core/service'
import { changeQuota, quotaOf } from '../../mall/holdings'
import { move } from '../../wallet/move'
import type { Room } from '../rooms'
import { type NewLine, say } from './chat'
import { mayWrite } from './chatRights'

export const flyingTerms = { coinPrice: 50, cooldownSec: 10, maxLength: 60 }
const { coinPrice, cooldownSec, maxLength } = flyingTerms

declare module '../../core/db' {
  interface Db {
    /** `sent`: when people did so last, by their id. */
    flying: { isOn: boolean; sent: Map<string, number> }
  }
}

/** Says something that flies over the room. It costs a right, or coins where none is left. */
export function sendFlying(service: Service, room: Room, user: SessionUser, line: NewLine): FlyingAnswer {
  const { clock, db } = service
  const { _id, wallets } = user
  const refusal = refusalFor(service, room, user, line.message ?? '')
  if (refusal) return { ok: false, ...refusal }
  const isPaid = quotaOf(db, _id, 'flying_msg') > 0
  if (!isPaid && (wallets?.yuvoCoins ?? 0) < coinPrice) {
    return { ok: false, error: 'INSUFFICIENT_BALANCE', required: coinPrice }
  }
  db.flying.sent.set(_id, clock.now())
  say(service, room, { ...line, flying: true })
  if (isPaid) return { ok: true, quota: changeQuota(db, _id, 'flying_msg', -1) }
  const { newBalance } = move(service, _id, { coins: -coinPrice }, { type: 'store_purchase', notes: 'Flying message' })
  return { ok: true, quota: 0, balance: newBalance }
}

function refusalFor({ clock, db }: Service, room: Room, user: SessionUser, text: string): FlyingAnswer | undefined {
  const restMs = (db.flying.sent.get(user._id) ?? 0) + cooldownSec * 1000 - clock.now()
  if (!db.flying.isOn) return { error: 'FLYING_OFF' }
  if (text.length > maxLength) return { error: 'TOO_LONG', maxLength }
  if (!mayWrite(db, room, user)) return { error: 'CHAT_LOCKED' }
  if (restMs > 0) return { error: 'COOLDOWN', retryAfter: Math.ceil(restMs / 1000) }
}
