import { onMessage } from '../chat/messages'
import type { Area } from '../core/service'
import { onPresent } from '../room/onGift'
import { onEntry } from '../room/places'
import { pairOf, pairsOf, partnerIn, warm } from './pairs'
import { count } from './tasks'

const TOGETHER_S = 30

/** What brings people closer: gifts, messages, and time in one room. */
export const area: Area = (service) => {
  const { clock, db } = service
  /** Among themselves, simulated people stay as close as they are: they do all of it all day. */
  const doesCount = (one: string, other: string) => one !== other && !(db.crowd.has(one) && db.crowd.has(other))

  onPresent(service, ({ from, to, coins }) => {
    if (!doesCount(from._id, to._id)) return
    const pair = pairOf(db, from._id, to._id)
    warm(pair, coins)
    count(pair, 'giftBonus', coins, clock.now())
  })

  onMessage(service, ({ from, to }) => {
    if (doesCount(from, to)) count(pairOf(db, from, to), 'message', 1, clock.now())
  })

  onEntry(service, ({ room, userId }) => {
    const isSimulated = db.crowd.has(userId)
    if (isSimulated && pairsOf(db, userId).length === 0) return
    clock.at(clock.now() + TOGETHER_S * 1000, () => {
      // In the order in which they came. Those who came later count for themselves.
      const earlier = [...room.people].slice(0, Math.max(0, [...room.people].indexOf(userId)))
      const known = new Set(pairsOf(db, userId).map((pair) => partnerIn(pair, userId)))
      for (const other of earlier) {
        if (doesCount(userId, other) && (known.has(other) || !(isSimulated || db.crowd.has(other)))) {
          count(pairOf(db, userId, other), 'roomTime', TOGETHER_S, clock.now())
        }
      }
    })
  })
}
