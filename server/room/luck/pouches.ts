import { randomBytes } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { LuckyPouch, PouchGrabResult } from '@protocol/pouches'
import type { Db } from '../../core/db'
import type { Service } from '../../core/service'
import { settle } from '../../wallet/settle'
import { faceOf } from '../faceOf'
import { type Room, tellHomes } from '../rooms'
import { nameOf } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { tellWorld } from '../tellWorld'
import { drawShares, type PouchPlan } from './pouchPresets'

const OPEN_MS = 5 * 60_000
/** So long an empty one stays, for those who are about to open it. */
const EMPTY_MS = 3000
/** So long it is known who got what: an answer may have been lost. */
const KNOWN_MS = 10 * 60_000
/** As the coin history calls it. */
const TYPE = 'Lucky pouch'

export type Pouch = {
  id: string
  room: Room
  from: SessionUser
  plan: PouchPlan
  activeAt: number
  /** Those that are left, in coins. */
  shares: number[]
  /** Who got how much. */
  taken: Map<string, number>
  isOver: boolean
}

declare module '../../core/db' {
  interface Db {
    pouches: {
      byId: Map<string, Pouch>
      /** Phone → the account that was the first to collect there. */
      collectors: Map<string, string>
      /** Person → the phone on which the operator has put them. */
      phones: Map<string, string>
      /** The next last share ends its pouch before the answer goes out. */
      endsEarly: boolean
    }
  }
}

/** Once the answer to what is being carried out has left. */
const soon = ({ clock }: Service, run: () => void) => clock.at(clock.now(), run)

export const isActive = ({ clock }: Service, { activeAt }: Pouch): boolean => clock.now() >= activeAt

/** Those of a room that hold something, the oldest first. */
export const pouchesIn = ({ pouches }: Db, room: Room): Pouch[] =>
  [...pouches.byId.values()].filter((pouch) => pouch.room === room && !pouch.isOver && pouch.shares.length > 0)

export const pouchRecord = (service: Service, pouch: Pouch): LuckyPouch => ({
  id: pouch.id,
  status: isActive(service, pouch) ? 'active' : 'gathering',
  activeAt: new Date(pouch.activeAt).toISOString(),
  tier: pouch.plan.tier,
  senderName: nameOf(pouch.from),
  remainingSlots: pouch.shares.length,
})

/** Somebody pays, and the pouch is there; or they can't, and nothing has happened. `isLocal`: other rooms hear nothing. */
export function sendPouch(service: Service, room: Room, from: SessionUser, plan: PouchPlan, isLocal = false): Pouch {
  const { clock, db } = service
  const pouch: Pouch = {
    id: randomBytes(12).toString('hex'),
    room,
    from,
    plan,
    activeAt: clock.now() + plan.gatherSeconds * 1000,
    shares: drawShares(plan.amount, plan.people),
    taken: new Map(),
    isOver: false,
  }
  settle(service, from._id, -plan.amount, TYPE, room.roomName)
  db.pouches.byId.set(pouch.id, pouch)
  soon(service, () => announcePouch(service, pouch, isLocal))
  clock.at(pouch.activeAt, () => {
    if (!pouch.isOver) tellRoom(service, room, 'pouch:active', { id: pouch.id }, isLocal)
  })
  clock.at(pouch.activeAt + OPEN_MS, () => endPouch(service, pouch))
  return pouch
}

function announcePouch(service: Service, pouch: Pouch, isLocal: boolean) {
  const { id, room, from, plan } = pouch
  const { amount, bannerText, style, tier } = plan
  tellRoom(service, room, 'pouch:new', pouchRecord(service, pouch), isLocal)
  showMark(service, room)
  if (bannerText) tellRoom(service, room, 'pouch:banner', { text: bannerText, senderName: nameOf(from) })
  if (isLocal) return
  tellWorld(service, room, 'pouch:broadcast', (face) => {
    const { name: senderName, avatar: senderAvatar } = face(from._id)
    return { roomId: room._id, id, senderName, senderAvatar, amount, tier, bannerText, banner: { style } }
  })
}

/** Where the lists show that a room has a pouch. */
function showMark(service: Service, room: Room) {
  const active = pouchesIn(service.db, room).length > 0
  if (active === Boolean(room.hasActivePouch)) return
  room.hasActivePouch = active
  tellHomes(service, { type: 'pouch', roomId: room._id, active }, true)
}

const phoneOf = ({ auth, pouches }: Db, userId: string): string =>
  pouches.phones.get(userId) ?? auth.signIns.deviceOf(userId) ?? userId

/** Asked again, it answers the same. */
export function grabShare(service: Service, pouchId: string, user: SessionUser, isQuiet = false): PouchGrabResult {
  const { db } = service
  const { byId, collectors } = db.pouches
  const pouch = byId.get(pouchId)
  const before = pouch?.taken.get(user._id)
  if (before) return { ok: true, amount: before }
  if (!pouch || pouch.isOver) return { ok: false, reason: 'ended' }
  if (!pouch.room.people.has(user._id)) return { ok: false, reason: 'outside' }
  if (!isActive(service, pouch)) return { ok: false, reason: 'early' }
  const phone = phoneOf(db, user._id)
  const collector = collectors.get(phone) ?? user._id
  if (collector !== user._id) return { ok: false, reason: 'stamped', mainName: faceOf(db, collector).name }
  const amount = pouch.shares.pop()
  if (!amount) return { ok: false, reason: 'empty' }

  collectors.set(phone, user._id)
  pouch.taken.set(user._id, amount)
  settle(service, user._id, amount, TYPE, nameOf(pouch.from))
  tellOfGrab(service, pouch, user, amount, isQuiet)
  return { ok: true, amount }
}

function tellOfGrab(service: Service, pouch: Pouch, user: SessionUser, amount: number, isQuiet: boolean) {
  const { clock, db } = service
  const { id, plan, from, room } = pouch
  const remainingSlots = pouch.shares.length
  soon(service, () => {
    const { name: grabberName, avatar: grabberAvatar } = faceOf(db, user._id)
    const grabber = { grabberName, grabberAvatar }
    const card = { pouchId: id, ...grabber, senderName: nameOf(from), amount, tier: plan.tier }
    tellRoom(service, room, 'pouch:grab_barrage', card, isQuiet)
    tellRoom(service, room, 'pouch:update', { id, remainingSlots }, isQuiet)
    showMark(service, room)
  })
  if (remainingSlots > 0) return
  if (db.pouches.endsEarly) endPouch(service, pouch)
  else clock.at(clock.now() + EMPTY_MS, () => endPouch(service, pouch))
  db.pouches.endsEarly = false
}

/** What nobody took goes back. */
export function endPouch(service: Service, pouch: Pouch): void {
  if (pouch.isOver) return
  const { clock, db } = service
  pouch.isOver = true
  const rest = pouch.shares.reduce((sum, share) => sum + share, 0)
  if (rest > 0) settle(service, pouch.from._id, rest, TYPE, pouch.room.roomName)
  tellRoom(service, pouch.room, 'pouch:ended', { id: pouch.id }, db.crowd.has(pouch.from._id))
  showMark(service, pouch.room)
  clock.at(clock.now() + KNOWN_MS, () => db.pouches.byId.delete(pouch.id))
}
