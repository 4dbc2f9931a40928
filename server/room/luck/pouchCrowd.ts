import type { SessionUser } from '@protocol/auth'
import type { Service } from '../../core/service'
import { settle } from '../../wallet/settle'
import { isWelcome } from '../order'
import { bringIn } from '../places'
import type { Room } from '../rooms'
import { grabShare, type Pouch, sendPouch } from './pouches'
import type { PouchPlan } from './pouchPresets'

const FASTEST_MS = 300
const SLOWEST_MS = 4000

export const crowdIn = ({ db }: Service, room: Room): SessionUser[] =>
  [...room.people].flatMap((id) => db.crowd.get(id) ?? [])

const shuffled = <T>(list: readonly T[]): T[] =>
  list
    .map((entry) => ({ entry, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ entry }) => entry)

/** Simulated people who are in no room. */
function newcomers(service: Service, room: Room, count: number): SessionUser[] {
  const { crowd, rooms } = service.db
  const busy = new Set([...rooms.values()].flatMap(({ people, host }) => [...people, host._id]))
  const free = [...crowd.values()].filter(({ _id }) => !busy.has(_id) && isWelcome(service, room, _id))
  return shuffled(free).slice(0, Math.max(0, count))
}

/** As if somebody had saved up for it. */
export function treat(service: Service, room: Room, from: SessionUser, plan: PouchPlan, isLocal = false): Pouch {
  settle(service, from._id, plan.amount, 'topup')
  return sendPouch(service, room, from, plan, isLocal)
}

/** Until the pouch opens, people come in: as many as it has shares. */
export function rushIn(service: Service, pouch: Pouch): void {
  const { clock } = service
  const { activeAt, plan, room } = pouch
  const now = clock.now()
  for (const { _id } of newcomers(service, room, plan.people - crowdIn(service, room).length)) {
    clock.at(now + Math.random() * (activeAt - now), () => {
      if (!pouch.isOver) bringIn(service, room, _id)
    })
  }
}

/** They leave a share for everybody who tries the app. */
export function grabSomehow(service: Service, pouch: Pouch): void {
  const { clock, push } = service
  const { room, shares } = pouch
  const others = new Set(push.inRoom(room._id).map(({ data }) => data.user._id))
  for (const guest of shuffled(crowdIn(service, room)).slice(0, Math.max(0, shares.length - others.size))) {
    const delay = FASTEST_MS + Math.random() * (SLOWEST_MS - FASTEST_MS)
    clock.at(clock.now() + delay, () => grabShare(service, pouch.id, guest, true))
  }
}

/** So many come in, and take a share as soon as they can, one after the other. */
export function comeAndGrab(service: Service, pouch: Pouch, count: number, withinMs: number): void {
  const { clock } = service
  const start = Math.max(clock.now(), pouch.activeAt)
  for (const [place, guest] of newcomers(service, pouch.room, count).entries()) {
    bringIn(service, pouch.room, guest._id)
    clock.at(start + (place * withinMs) / count, () => grabShare(service, pouch.id, guest))
  }
}
