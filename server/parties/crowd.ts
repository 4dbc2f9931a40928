/*
 * Lets simulated people act as hosts and guests of parties. freeRooms finds where a party can be
 * placed, announceSomehow makes one up there, and subscribeGuests fills its list. The stored party
 * goes through addParty like a real one, so it begins and ends by the clock.
 */
import { posterNames, posterUrl } from '../art/posters/posters'
import type { Service } from '../core/service'
import { anyOf } from '../room/guests'
import type { Room } from '../room/rooms'
import { addParty } from './announce'
import { isOpen, partyIn, type StoredParty } from './parties'

const ideas: Record<string, string[]> = {
  theme: [
    'Şarkı İsteği Gecesi 🎶',
    'Pijama Partisi',
    'Retro Disko',
    'Hikâye Anlat',
    'Dans Dersi 💃',
    'Tatlı Rüyalar Kulübü',
  ],
  birthday: ['Bugün benim günüm 🎂', 'Sürpriz doğum günü!', 'Mumları birlikte üfleyelim'],
  anniversary: ['Odamız bir yaşında', 'Bininci gecemiz'],
}

/** Where nothing is planned yet. */
export const freeRooms = ({ db }: Service): Room[] => {
  // One open party, whatever its time, is enough to take a room off the list.
  const taken = new Set([...db.parties.values()].filter(isOpen).map(({ roomId }) => roomId))
  // The host must belong to the crowd, so no party is announced in a real person's name.
  return [...db.rooms.values()].filter(
    ({ _id, host, isActive, isHidden, isPassing }) =>
      isActive && !isHidden && !isPassing && db.crowd.has(host._id) && !taken.has(_id),
  )
}

/** A simulated host announces a party that the staff has approved already. */
export function announceSomehow(service: Service, room: Room, type: string, startAt: number): StoredParty {
  // A type without ideas of its own gets the name of the room as its topic.
  const party = partyIn(room, {
    type,
    topic: anyOf(ideas[type] ?? []) ?? room.roomName,
    posterUrl: posterUrl(anyOf(posterNames) ?? ''),
    status: 'upcoming',
    startAt,
    durationHours: anyOf(service.db.partyRules.durations) ?? 2,
  })
  addParty(service, party)
  return party
}

/** So many more of the crowd. */
export function subscribeGuests({ db }: Service, party: StoredParty, count: number): void {
  // Takes them in the order of the crowd, without host and present subscribers. Asked for 9 when 5
  // are left, it adds 5.
  const others = [...db.crowd.keys()].filter((id) => id !== party.hostId && !party.subscribers.has(id))
  for (const id of others.slice(0, count)) party.subscribers.add(id)
}
