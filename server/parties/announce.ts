/*
 * Takes a host's form and poster and turns them into a stored party that waits for the staff. The
 * form is read twice, before and after the poster is received, because other calls may change
 * things during the wait. After the second reading the party is stored, its times are watched and
 * the fee is taken, with no further waiting in between. Refusals are thrown, so the first rule
 * that is broken ends the announcement.
 */
import type { SessionUser } from '@protocol/auth'
import { type SentFile, textsIn } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { receivePicture } from '../files/receivePicture'
import { ownRoom } from '../room/rooms'
import { settle } from '../wallet/settle'
import { watchParty } from './course'
import { endOf, isOpen, partyIn, type StoredParty } from './parties'

const MINUTE_MS = 60_000
const POSTER = { use: 'posters', mayMove: false, size: [1200, 600] as [number, number] }

type Figures = Record<string, number>

/** Figures stand beside the code. */
const say = (code: string, message: string, beside?: Figures): never => refuse(code, message, 400, undefined, beside)

/** A party that somebody pays for: everything is in order and the fee is paid, or nothing has happened. */
export async function announceParty(service: Service, host: SessionUser, form: object, poster?: SentFile) {
  // The result is dropped: this reading only refuses a bad form before its picture is received.
  readParty(service, host, form, poster)
  const unreadable = () => say('NO_POSTER', 'This picture cannot be read.')
  const posterUrl = await (poster && receivePicture(poster, {}, POSTER).catch(unreadable))
  // Once more, after all waiting: another party may have come first.
  const party = { ...readParty(service, host, form, poster), posterUrl: posterUrl ?? '' }
  // Do not await anything between the second reading and the payment. Two calls at once could
  // otherwise both pass the quota, the overlap and the balance.
  addParty(service, party)
  if (party.fee > 0) settle(service, host._id, -party.fee, 'Party', party.topic)
  return party
}

/**
 * Parties of simulated hosts come in here too, without the checks of readParty.
 */
export function addParty(service: Service, party: StoredParty): void {
  service.db.parties.set(party._id, party)
  watchParty(service, party)
}

/** What a form says, or the first thing that is wrong with it. */
function readParty(service: Service, host: SessionUser, form: object, poster: SentFile | undefined): StoredParty {
  const { clock, db } = service
  const rules = db.partyRules
  if (!rules.enabled) say('DISABLED', 'Nobody can announce a party at the moment.')
  const room = ownRoom(db, host._id) ?? say('NO_ROOM', 'Parties take place in the own room.')
  if (room.isHidden) say('ROOM_HIDDEN', 'Nobody would find a party in a hidden room.')
  // Needed twice: for the quota here, and below for parties that would overlap.
  const open = [...db.parties.values()].filter((party) => party.hostId === host._id && isOpen(party))
  if (open.length >= rules.maxOpen) say('QUOTA_FULL', 'Too many open parties.', { maxOpen: rules.maxOpen })

  const { type = '', topic = '', description = '', startAt: start, durationHours: hours } = textsIn(form)
  const { fee } = rules.types.find(({ key }) => key === type) ?? say('BAD_TYPE', 'There is no such type.')
  const words = { type, topic: topic.trim(), description: description.trim() }
  if (!words.topic || words.topic.length > rules.topicMax) say('BAD_TOPIC', 'The topic is missing or too long.')
  if (words.description.length > rules.descriptionMax) say('BAD_DESCRIPTION', 'The description is too long.')
  // A missing length becomes NaN, which is refused like any length that is not on the list.
  const durationHours = Number(hours)
  if (!rules.durations.includes(durationHours)) say('BAD_DURATION', 'Parties cannot have this length.')

  const startAt = Number(start)
  const endAt = endOf(startAt, durationHours)
  const { minLeadMinutes, maxLeadDays } = rules
  // In minutes, by the service's clock, which the operator can move.
  const lead = (startAt - clock.now()) / MINUTE_MS
  // Written as a negation so that NaN is refused as well; startAt <= 0 would let it through.
  if (!(startAt > 0)) say('BAD_START', 'This is no time.')
  if (lead < minLeadMinutes) say('START_TOO_SOON', 'It would start too soon.', { minLeadMinutes })
  // With maxLeadDays at 7 the limit is 10,080 minutes, and exactly that much is still allowed.
  if (lead > maxLeadDays * 24 * 60) say('START_TOO_LATE', 'It would start too late.', { maxLeadDays })
  // Parties may touch but not overlap: after one from 20:00 to 22:00 the next may start at 22:00,
  // but not at 21:59.
  if (open.some((other) => startAt < other.endAt && endAt > other.startAt)) {
    say('BAD_START', 'There is another party in the room at that time.')
  }
  if (!poster) say('NO_POSTER', 'The poster is missing.')
  const available = host.wallets?.yuvoCoins ?? 0
  // Having exactly the fee is enough. The app gets both figures beside the code.
  if (available < fee) say('INSUFFICIENT_BALANCE', 'Not enough coins.', { required: fee, available })

  // The poster's address is still empty; announceParty fills it in once the picture is received.
  return partyIn(room, { ...words, startAt, durationHours, fee, status: 'pending', posterUrl: '' })
}
