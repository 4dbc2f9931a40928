/*
 * Sets up the pouch tables and connects app events to the pouch functions. Creating and listing
 * first look the room up through findInside, while a grab names only the pouch and leaves the
 * checks to grabShare.
 */
import type { Area } from '../../core/service'
import { findInside } from '../rooms'
import { onRoomNews } from '../tellRoom'
import { endPouch, grabShare, pouchesIn, pouchRecord, sendPouch } from './pouches'
import { pouchPresets, readPlan } from './pouchPresets'

/** Coins that somebody puts up, for the quickest in the room to share. */
export const area: Area = (service) => {
  const { db, onEvent, seed } = service
  seed('pouches', () => ({ byId: new Map(), collectors: new Map(), phones: new Map(), endsEarly: false }))

  onEvent('pouch:presets', () => ({ ok: true, presets: pouchPresets }))
  onEvent('pouch:create', (user, { roomId, ...wish }) => {
    sendPouch(service, findInside(db, roomId, user), user, readPlan(wish))
    return { ok: true }
  })
  onEvent('pouch:grab', (user, { pouchId }) => grabShare(service, pouchId, user))
  onEvent('pouch:list', (user, { roomId }) => {
    const free = pouchesIn(db, findInside(db, roomId, user)).filter(({ taken }) => !taken.has(user._id))
    return { ok: true, pouches: free.map((pouch) => pouchRecord(service, pouch)) }
  })

  onRoomNews(service, ({ room, event }) => {
    // A pouch that is already empty is not in this list; the timer set by its last grab ends it.
    if (event === 'room:closed') for (const pouch of pouchesIn(db, room)) endPouch(service, pouch)
  })
}
