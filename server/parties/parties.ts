/*
 * Holds the stored form of a party, the rules it is announced under, and the ways to look parties
 * up. partyIn fills in a new record, the status checks say what may still happen to it, and
 * recordFor turns it into what a viewer may see. The lookups read the whole map each time and
 * return the stored records themselves, so a change to a result changes the party.
 */
import { randomUUID } from 'node:crypto'
import type { Party, PartyConfig, PartyTab } from '@protocol/parties'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { shownAs } from '../rankings/shownAs'
import type { Room } from '../room/rooms'

const HOUR_MS = 3_600_000

/**
 * Times are in milliseconds here and become ISO strings in recordFor.
 */
export type StoredParty = Required<Pick<Party, 'type' | 'topic' | 'description' | 'posterUrl' | 'status'>> &
  Pick<Party, 'cancelReason' | 'rejectReason'> & {
    _id: string
    hostId: string
    roomId: string
    startAt: number
    /** Earlier than planned when somebody has ended it. */
    endAt: number
    /**
     * As planned. It stays the same when endAt moves forward.
     */
    durationHours: number
    subscribers: Set<string>
    fee: number
    isRefunded?: boolean
  }

declare module '../core/db' {
  interface Db {
    /** By `_id`, the latest announced last. */
    parties: Map<string, StoredParty>
    partyRules: Required<Omit<PartyConfig, 'serverNow'>>
  }
}

/**
 * A lead of 1445 minutes is a day and five minutes.
 */
export const sampleRules: Db['partyRules'] = {
  enabled: true,
  types: [
    { key: 'theme', fee: 500 },
    { key: 'birthday', fee: 0 },
    { key: 'anniversary', fee: 10_000 },
  ],
  durations: [2, 3, 4],
  minLeadMinutes: 1445,
  maxLeadDays: 7,
  maxOpen: 3,
  minSubscribers: 10,
  topicMax: 80,
  descriptionMax: 100,
}

/**
 * refuse doesn't return, so callers get a party without having to check.
 */
export const findParty = ({ parties }: Db, id: string): StoredParty =>
  parties.get(id) ?? refuse('NOT_FOUND', 'There is no such party.', 404)

export const endOf = (startAt: number, durationHours: number): number => startAt + durationHours * HOUR_MS

/**
 * What partyIn can't make up. The rest has defaults there, and given values are spread last, so an
 * endAt or fee of one's own wins.
 */
type Plan = Pick<StoredParty, 'type' | 'topic' | 'posterUrl' | 'status' | 'startAt' | 'durationHours'>

/** Parties take place in the host's own room. */
export const partyIn = (room: Room, party: Plan & Partial<StoredParty>): StoredParty => ({
  _id: randomUUID(),
  hostId: room.host._id,
  roomId: room._id,
  description: '',
  endAt: endOf(party.startAt, party.durationHours),
  subscribers: new Set(),
  fee: 0,
  ...party,
})

/** It may still take place, or does. */
export const isOpen = ({ status }: StoredParty): boolean => ['pending', 'upcoming', 'live'].includes(status)

/**
 * Narrower than isOpen: a pending party is open, but can't be subscribed to yet.
 */
export const takesSubscribers = ({ status }: StoredParty): boolean => status === 'upcoming' || status === 'live'

/** A party as the viewer gets it. */
export function recordFor(db: Db, party: StoredParty, viewerId: string): Party {
  // Whatever isn't named here goes out to each viewer in told. A new private field of StoredParty
  // has to be added to this list.
  const { _id: id, hostId, roomId, startAt, endAt, subscribers, isRefunded, rejectReason, ...told } = party
  const room = db.rooms.get(roomId)
  const isMine = hostId === viewerId
  return {
    id,
    ...told,
    startAt: new Date(startAt).toISOString(),
    endAt: new Date(endAt).toISOString(),
    subscribed: subscribers.has(viewerId),
    subscriberCount: subscribers.size,
    isMine,
    owner: shownAs(db, hostId),
    room: room ? { id: roomId, name: room.roomName, cover: room.coverImage ?? null } : null,
    refunded: isRefunded ?? false,
    ...(isMine && { rejectReason }),
  }
}

const byStart = (one: StoredParty, other: StoredParty) => one.startAt - other.startAt
/**
 * Both the filter and the order of the subscribed tab: live is 0, upcoming 1, ended 2. Pending,
 * rejected and cancelled parties don't show there.
 */
const places = ['live', 'upcoming', 'ended']

export function partiesIn({ parties, rooms }: Db, tab: PartyTab, viewerId: string): StoredParty[] {
  const all = [...parties.values()]
  // A Map keeps the order of insertion, so reversing puts the latest announced first. filter has
  // made a new array, which reverse may change.
  if (tab === 'mine') return all.filter(({ hostId }) => hostId === viewerId).reverse()
  if (tab === 'subscribed') {
    return all
      .filter(({ status, subscribers }) => subscribers.has(viewerId) && places.includes(status))
      .sort((one, other) => places.indexOf(one.status) - places.indexOf(other.status) || byStart(one, other))
  }
  // Of rooms that are hidden by now, nobody is to learn.
  return all.filter(({ status, roomId }) => status === tab && !rooms.get(roomId)?.isHidden).sort(byStart)
}

export const liveIn = ({ parties }: Db, roomId: string): StoredParty | undefined =>
  [...parties.values()].find((party) => party.roomId === roomId && party.status === 'live')

/**
 * The earliest start, or undefined when nothing is planned.
 */
export const nextIn = ({ parties }: Db, roomId: string): StoredParty | undefined =>
  [...parties.values()].filter((party) => party.roomId === roomId && party.status === 'upcoming').sort(byStart)[0]
