/*
 * Makes simulated people act in a room: they sit, move, turn microphones, react, write and show
 * photos. Each action picks somebody at random through guestsIn and then calls the same functions
 * for seats and chat with that person's id. If nobody fits, the action does nothing. The choice is
 * made anew each time, so no state is kept here.
 */
import type { SessionUser } from '@protocol/auth'
import { photoUrl } from '../album/sampleAlbums'
import { places } from '../art/photos/places'
import type { Service } from '../core/service'
import { shortName } from '../core/shortName'
import { linesOf, say } from './chat/chat'
import { DICE, emojiIds, react } from './chat/reactions'
import type { Room } from './rooms'
import { isHidden } from './roomUser'
import { freeSeat, seatPerson, setMicrophone } from './seats/seating'
import { seatNumberOf } from './seats/seats'

/**
 * An empty list gives undefined, so callers need a check or a fallback.
 */
export const anyOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)]

const talk = [
  'Selam 👋',
  'Ne güzel bir şarkı 🎶',
  'Hoş geldin!',
  '😂😂😂',
  'Herkese iyi akşamlar',
  'Bir daha, bir daha!',
  'Bu şarkıyı ilk dinlediğimde lisedeydim, o yaz hep aynı sahilde oturur denize karşı bunu söylerdik. Çok özlemişim 🌊',
  'Listem burada: https://example.com/liste',
]
const answers = ['Aynen öyle 👍', 'Katılıyorum!', 'Gerçekten mi? 😮', 'Çok yaşa 💜']
const shouts = [
  'İyi ki doğdun Ayşe 🎂',
  'Bu şarkı bizim için ❤️',
  'Berlin’den selamlar!',
  'Gecenin sesi burada 🎤',
  'Takip edin, pişman olmazsınız ✨',
]

/** The simulated people in a room. Its host stays where they are. */
function guestsIn({ db }: Service, room: Room) {
  // Real visitors are left out because they are not in db.crowd, so nothing here acts in their
  // name.
  const guests = [...room.people].filter((id) => db.crowd.has(id) && id !== room.host._id)
  const seated = guests.filter((id) => seatNumberOf(room, id) > 0)
  return { guests, seated, standing: guests.filter((id) => !seated.includes(id)) }
}

/** Simulated people who are elsewhere. Hosts stay where they are. */
export function strangersTo({ db }: Service, room: Room): SessionUser[] {
  // Compares the persons themselves, not their ids. It holds as long as a host is the same object
  // as in db.crowd.
  const hosts = new Set([...db.rooms.values()].map(({ host }) => host))
  return [...db.crowd.values()].filter((person) => !room.people.has(person._id) && !hosts.has(person))
}

/**
 * Gives seat numbers, which begin at 1 while places in the list begin at 0. No number is 0, so
 * callers can test a seat for truth. Locked seats and those kept for somebody are not free.
 */
const freeSeats = ({ seats }: Room): number[] =>
  seats.flatMap(({ userId, isLocked, keptFor }, place) => (userId || isLocked || keptFor ? [] : place + 1))

/** Somebody sits down or gets up, so that a third of the seats stays free. Whoever sits before `from` keeps the seat. */
export function changeSeats(service: Service, room: Room, from = 1): void {
  const { seated, standing } = guestsIn(service, room)
  const free = freeSeats(room)
  const seat = anyOf(free)
  const newcomer = anyOf(standing)
  // With `from` at 3, people on seats 1 and 2 are never asked to get up.
  const restless = anyOf(seated.filter((id) => seatNumberOf(room, id) >= from))
  // With 12 seats, a fifth free one lets somebody sit down, and at four somebody gets up instead.
  // People also get up when nobody is standing.
  if (seat && newcomer && free.length > room.maxSeats / 3) seatPerson(service, room, newcomer, seat)
  else if (restless) freeSeat(service, room, restless)
}

export function moveSomebody(service: Service, room: Room): void {
  const guest = anyOf(guestsIn(service, room).seated)
  // With no free seat, nobody moves. Seats are not swapped.
  const seat = anyOf(freeSeats(room))
  if (guest && seat) seatPerson(service, room, guest, seat)
}

export function turnMicrophone(service: Service, room: Room): void {
  const guest = anyOf(guestsIn(service, room).seated)
  // The seat number is one more than the place in the list, hence -1.
  if (guest) setMicrophone(service, room, guest, !room.seats[seatNumberOf(room, guest) - 1]?.isMuted)
}

export function reactSomehow(service: Service, room: Room): void {
  const guest = anyOf(guestsIn(service, room).seated)
  // The dice stand in when there are no emojis to choose from.
  if (guest) react(service, room, guest, anyOf(emojiIds(service.db)) ?? DICE)
}

/** Something short or long, a link, now and then an answer. */
export function saySomething(service: Service, room: Room): void {
  const from = anyOf(guestsIn(service, room).guests)
  if (!from) return
  // The latest line of somebody else that has text and is no answer itself, so these answers never
  // form chains.
  const heard = linesOf(service.db, room).findLast((line) => line.from !== from && line.message && !line.answers)
  // One in four, and only if there is a line to answer. Otherwise it is ordinary talk.
  if (heard && Math.random() < 0.25) say(service, room, { from, message: anyOf(answers), answers: heard })
  else say(service, room, { from, message: anyOf(talk) })
}

/** For everybody to see it cross the room. */
export function sendFlyingSomehow(service: Service, room: Room): void {
  const from = anyOf(guestsIn(service, room).guests)
  if (from) say(service, room, { from, message: anyOf(shouts), flying: true })
}

/** Themselves, somewhere. */
export function showPhoto(service: Service, room: Room): void {
  const from = anyOf(guestsIn(service, room).guests)
  const user = from && service.db.people.get(from)
  // Invisible people show no photo, as its address is built from their short name.
  if (!user || isHidden(user)) return
  const url = photoUrl(`${anyOf(Object.keys(places))}_${shortName(user)}`)
  say(service, room, { from, type: 'image', message: '', image: { url, width: 1080, height: 1080 } })
}

/** Somebody without a seat, for whoever needs one to leave. */
export const anyStanding = (service: Service, room: Room): string | undefined => anyOf(guestsIn(service, room).standing)
