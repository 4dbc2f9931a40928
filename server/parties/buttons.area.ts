/*
 * Adds buttons to the operator's control panel that move parties along by hand. Each button offers
 * topics of the parties in a fitting status and, when pressed, finds the party by its topic again
 * and hands it to the same functions that the clock uses. The last two differ: one lets a
 * simulated host announce a party, the other changes the rules themselves.
 */
import type { PartyStatus } from '@protocol/parties'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { approveParty, beginParty, cancelParty, endParty, rejectParty } from './course'
import { announceSomehow, freeRooms, subscribeGuests } from './crowd'

const MINUTE_MS = 60_000

/** What the staff decides about parties, and what else only time would bring. */
export const area: Area = (service) => {
  const { clock, control, db } = service

  /** By topic, the latest announced first. */
  function partiesThatAre(...wanted: PartyStatus[]) {
    // A function, not a list, so each call sees the parties as they are now. The map holds them in
    // the order they were added; filter makes a new array, which reverse may turn around.
    const all = () => [...db.parties.values()].filter(({ status }) => wanted.includes(status)).reverse()
    return {
      topics: () => all().map(({ topic }) => topic),
      // Looks again on pressing, as the status may have changed since the topics were listed. Of
      // two parties with the same topic, the latest one is taken.
      find: (wantedTopic: string) =>
        all().find(({ topic }) => topic === wantedTopic) ??
        refuse('NOT_FOUND', `No party "${wantedTopic}" is ${wanted.join(' or ')}.`),
    }
  }
  const waiting = partiesThatAre('pending')
  const toCome = partiesThatAre('upcoming', 'pending')
  const live = partiesThatAre('live')
  const open = partiesThatAre('pending', 'upcoming', 'live')

  control.add({
    area: 'Parties',
    label: 'Approve a party',
    fields: () => ({ party: waiting.topics() }),
    run: ({ party }) => approveParty(service, waiting.find(party)),
  })
  control.add({
    area: 'Parties',
    label: 'Reject a party',
    fields: () => ({ party: waiting.topics(), reason: 'Please choose another poster.' }),
    run: ({ party, reason }) => rejectParty(service, waiting.find(party), reason),
  })
  control.add({
    area: 'Parties',
    label: 'Cancel a party',
    // Reasons such as "not_reviewed" and "host_left" are missing here because the code gives them
    // by itself.
    fields: () => ({ party: open.topics(), reason: ['admin', 'quota'] }),
    run: ({ party, reason }) => cancelParty(service, open.find(party), reason),
  })
  control.add({
    area: 'Parties',
    label: 'Begin a party',
    fields: () => ({ party: toCome.topics() }),
    // The length counts from now: a two-hour party planned for 20:00 and begun at 18:30 ends at
    // 20:30. The usual rules hold, so a pending party is cancelled by this, and so is one with too
    // few subscribers.
    run: ({ party }) => beginParty(service, toCome.find(party), clock.now()),
  })
  control.add({
    area: 'Parties',
    label: 'End a party',
    fields: () => ({ party: live.topics() }),
    run: ({ party }) => endParty(service, live.find(party)),
  })
  control.add({
    area: 'Parties',
    label: 'Subscribers for a party',
    fields: () => ({ party: open.topics(), subscribers: 9 }),
    run: ({ party, subscribers }) => subscribeGuests(service, open.find(party), subscribers),
  })
  control.add({
    area: 'Parties',
    label: 'Somebody announces a party',
    fields: () => ({ type: db.partyRules.types.map(({ key }) => key), startsInMinutes: 30 }),
    run({ type, startsInMinutes }) {
      const room = anyOf(freeRooms(service)) ?? refuse('NO_ROOM', 'Something is planned in every room.')
      // This way skips readParty, so neither the shortest lead nor a closed Party Square stops it.
      // Nobody is subscribed here, and a party still short of guests at its start is cancelled.
      announceSomehow(service, room, type, clock.now() + startsInMinutes * MINUTE_MS)
    },
  })
  control.add({
    area: 'Parties',
    label: 'Party Square',
    fields: () => ({ isOpen: db.partyRules.enabled, shortestLeadInMinutes: db.partyRules.minLeadMinutes }),
    run({ isOpen, shortestLeadInMinutes }) {
      // Changes the shared rules object in place, so the next form is read by the new values.
      // Parties announced before stay as they are.
      Object.assign(db.partyRules, { enabled: isOpen, minLeadMinutes: shortestLeadInMinutes })
    },
  })
}
