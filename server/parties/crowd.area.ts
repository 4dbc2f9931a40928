import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { announceSomehow, freeRooms, subscribeGuests } from './crowd'
import type { StoredParty } from './parties'

const HOUR_MS = 3_600_000
/** So many go on or begin within the hour, and so many are on the list. More would only fill it. */
const SOON = 4
const TO_COME = 20

/** Simulated people subscribe all the time, and announce a party now and then, so that there always is one. */
export const area: Area = (service) => {
  const { bots, clock, db } = service
  const upcoming = () => [...db.parties.values()].filter(({ status }) => status === 'upcoming')
  const isSoon = ({ startAt, status }: StoredParty) =>
    status === 'live' || (status === 'upcoming' && startAt < clock.now() + HOUR_MS)

  bots.add(
    () => 5000 + Math.random() * 20_000,
    () => {
      const party = anyOf(upcoming())
      if (party) subscribeGuests(service, party, 1)
    },
  )
  bots.add(
    () => 180_000 + Math.random() * 240_000,
    () => {
      const room = anyOf(freeRooms(service))
      const type = anyOf(db.partyRules.types)?.key
      if (!room || !type || upcoming().length >= TO_COME) return
      const isNext = [...db.parties.values()].filter(isSoon).length < SOON
      const inHours = isNext ? 0.5 : db.partyRules.minLeadMinutes / 60 + Math.floor(Math.random() * 48)
      const party = announceSomehow(service, room, type, clock.now() + inHours * HOUR_MS)
      subscribeGuests(service, party, db.partyRules.minSubscribers + Math.floor(Math.random() * 30))
    },
  )
}
