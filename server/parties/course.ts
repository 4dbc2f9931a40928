/*
 * Moves a party through its life: pending, upcoming, live and ended, or rejected or cancelled on
 * the way. Both the clock and the operator's buttons call these functions. Timers are not taken
 * back when a party changes course; instead each step checks the status first, so a late or
 * repeated call does nothing. Every change of status happens before the money and the news that
 * follow from it.
 */
import type { Service } from '../core/service'
import { openRoom } from '../room/rooms'
import { tellRoom } from '../room/tellRoom'
import { settle } from '../wallet/settle'
import { endOf, isOpen, type StoredParty } from './parties'
import { tellOfParty } from './partyNews'

const REMINDER_MS = 600_000

/** From now on its times come by themselves, also when the operator moves the clock there. */
export function watchParty(service: Service, party: StoredParty): void {
  const { clock } = service
  const { startAt } = party
  // A party can be live from the start, as sample data may be, and then only its end is left to
  // wait for.
  if (party.status === 'live') watchEnd(service, party)
  if (party.status !== 'pending' && party.status !== 'upcoming') return
  clock.at(startAt - REMINDER_MS, () => {
    // If the clock jumps past the start, a reminder would be pointless. For a party at 20:00 it is
    // due at 19:50.
    if (party.status === 'upcoming' && clock.now() < startAt) tellOfParty(service, party.hostId, 'reminder', party)
  })
  // Passes the planned start, not the current time, so a clock that jumps too far does not push
  // the end back.
  clock.at(startAt, () => beginParty(service, party, startAt))
}

export function approveParty(service: Service, party: StoredParty): void {
  if (party.status !== 'pending') return
  party.status = 'upcoming'
  tellOfParty(service, party.hostId, 'approved', party)
}

export function rejectParty(service: Service, party: StoredParty, reason: string): void {
  if (party.status !== 'pending') return
  Object.assign(party, { status: 'rejected', rejectReason: reason })
  refund(service, party)
  tellOfParty(service, party.hostId, 'rejected', party)
}

export function cancelParty(service: Service, party: StoredParty, reason: string): void {
  if (!isOpen(party)) return
  // Remembered before the status is overwritten: only a party that was live has to be ended in its
  // room.
  const isUnderWay = party.status === 'live'
  Object.assign(party, { status: 'cancelled', cancelReason: reason })
  refund(service, party)
  tellAll(service, party, 'cancelled')
  if (isUnderWay) tellThere(service, party, 'party:ended')
}

/** It takes place, unless nobody has looked at it or too few want to come. */
export function beginParty(service: Service, party: StoredParty, startAt: number): void {
  // Exactly minSubscribers is enough.
  const hasFew = party.subscribers.size < service.db.partyRules.minSubscribers
  if (party.status === 'pending') cancelParty(service, party, 'not_reviewed')
  else if (party.status === 'upcoming' && hasFew) cancelParty(service, party, 'low_subscribers')
  else if (party.status === 'upcoming') openParty(service, party, startAt)
}

function openParty(service: Service, party: StoredParty, startAt: number): void {
  const endAt = endOf(startAt, party.durationHours)
  // The clock may have jumped over all of it. Then nobody is called to a party that is over.
  const isOver = endAt <= service.clock.now()
  // A two-hour party from 20:00 is marked ended at once if the clock lands on 22:00 or later. If
  // it lands on 21:00, the party goes live and still ends at 22:00.
  Object.assign(party, { startAt, endAt, status: isOver ? 'ended' : 'live' })
  if (isOver) return
  // Must come after endAt is set, because the timer is placed by it.
  watchEnd(service, party)
  const room = service.db.rooms.get(party.roomId)
  // Its guests are called now, and its host may not have come yet.
  if (room && !room.isActive) openRoom(service, room)
  tellThere(service, party, 'party:live')
  tellAll(service, party, 'started')
}

function tellAll(service: Service, party: StoredParty, news: 'started' | 'cancelled'): void {
  for (const userId of [party.hostId, ...party.subscribers]) tellOfParty(service, userId, news, party)
}

const watchEnd = (service: Service, party: StoredParty): void =>
  void service.clock.at(party.endAt, () => endParty(service, party))

export function endParty(service: Service, party: StoredParty): void {
  if (party.status !== 'live') return
  // The end never moves later. Planned for 22:00 and stopped at 21:15, it becomes 21:15; noticed
  // only at 23:00, it stays 22:00.
  Object.assign(party, { status: 'ended', endAt: Math.min(party.endAt, service.clock.now()) })
  tellThere(service, party, 'party:ended')
}

function refund(service: Service, party: StoredParty): void {
  if (party.fee === 0 || party.isRefunded) return
  // Marked before paying, so the fee goes back at most once.
  party.isRefunded = true
  settle(service, party.hostId, party.fee, 'Party', party.topic)
}

function tellThere(service: Service, { roomId }: StoredParty, event: 'party:live' | 'party:ended'): void {
  // The room may no longer exist, and then there is nobody to tell.
  const room = service.db.rooms.get(roomId)
  if (room) tellRoom(service, room, event, { roomId })
}
