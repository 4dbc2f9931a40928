/*
 * Writes messages between two people and plays the receivers who are only simulated. `send` stores
 * a message and hands it to `attend`, which plans delivery, reading and perhaps an answer on the
 * service's clock. Answers go through `answer`, which writes without calling `attend`, so two
 * simulated people can't keep each other talking forever.
 */
import type { SessionUser } from '@protocol/auth'
import { Refusal } from '../core/refuse'
import type { Service } from '../core/service'
import { shortName } from '../core/shortName'
import type { SampleGift } from '../mall/sampleGifts'
import { anyOf } from '../room/guests'
import { isListed } from '../room/rooms'
import { conversationBetween, type StoredMessage } from './conversations'
import { isReading, tell } from './lines'
import { checkMayWrite, edit, noteDelivered, readAll, recall, type Written, write } from './messages'
import { coverFor, roomShareText } from './roomShareText'
import { clipOf, photoOf } from './sampleMedia'

/**
 * Counted from the message: words follow after about 2000 + 2500 = 4500 ms, a photo or clip after
 * about 2000 + 1000 = 3000 ms.
 */
const READ_MS = 2000
const TYPING_MS = 2500
/** After reading. */
const MEDIA_MS = 1000

const answers = [
  'Selam! Nasılsın? 😊',
  'Aynen öyle 👍',
  'Akşam odaya geliyor musun?',
  'Çok güldüm 😂😂',
  'Birazdan yazarım, şimdi mikrofondayım 🎤',
  'Gerçekten mi? Anlatsana, hiç duymamıştım. Dün de aynı şeyi konuşuyorduk zaten.',
  '💜',
]
const afterthoughts = ['Bir de şunu soracaktım: yarın var mısın?', 'Bu arada, sesin çok güzel geliyordu 🎶']

/** What a person writes. Whoever is simulated gets it at once, reads it, and answers unless they hold still. */
export function send(service: Service, from: SessionUser, to: SessionUser, written: Written): StoredMessage {
  const message = write(service, from, to, written)
  attend(service, from, to, message)
  return message
}

/** What simulated people do with a message. */
export function attend(service: Service, from: SessionUser, to: SessionUser, message: StoredMessage): void {
  const { bots, clock, connections, db } = service
  const conversation = conversationBetween(db, from._id, to._id)
  // Whoever has a connection is played by a real app, also if they belong to the crowd, and must
  // not be answered for.
  if (!conversation || !db.crowd.has(to._id) || connections.of(to._id).length > 0) return
  clock.at(clock.now(), () => noteDelivered(service, to, [message._id]))
  clock.at(clock.now() + READ_MS, () => {
    readAll(service, to, conversation)
    // Of several messages within two seconds only the last gets an answer, since the earlier ones
    // are no longer at the end by then. The comparison is by identity, so `attend` needs the
    // stored object and not a copy.
    if (bots.isAwake() && conversation.messages.at(-1) === message) reply(service, to, from, message.kind)
  })
}

/** A photo for a photo, a clip for a clip, else words. */
function reply(service: Service, from: SessionUser, to: SessionUser, kind: StoredMessage['kind']): void {
  const who = shortName(from)
  // From 0 to 8: one number for each of the nine places of photos, and clips of 3 to 11 seconds.
  const chance = Math.floor(Math.random() * 9)
  const files = { image: photoOf(who, chance), voice: clipOf(who, 3 + chance), video: undefined }
  // Undefined for a video as well as for plain text, and both are answered in words.
  const file = kind && files[kind]
  if (file) later(service, MEDIA_MS, () => answer(service, from, to, file))
  else chat(service, from, to)
}

/** Types for a moment and answers; now and then with a second thought. */
function chat(service: Service, from: SessionUser, to: SessionUser): void {
  const say = (content = '') => answer(service, from, to, { content })

  tell(service, to._id, 'typing_start', { userId: from._id })
  later(service, TYPING_MS, () => {
    // Comes before the answer, so the sign of typing also ends when the answer is refused.
    tell(service, to._id, 'typing_stop', { userId: from._id })
    const { _id, content } = say(anyOf(answers))
    const mood = Math.random()
    // The limits add up: 15% send a second thought, then 10% each edit, recall or share a room,
    // and 55% leave it at that. A mood of 0.3 recalls.
    if (mood < 0.15) later(service, TYPING_MS, () => say(anyOf(afterthoughts)))
    else if (mood < 0.25) later(service, TYPING_MS, () => edit(service, from, _id, `${content} ✨`))
    else if (mood < 0.35) later(service, TYPING_MS, () => recall(service, from, _id))
    else if (mood < 0.45) later(service, TYPING_MS, () => say(shareOfSomeRoom(service, to)))
  })
}

/**
 * Checks again at the time of writing, because the answer was planned earlier.
 */
function answer(service: Service, from: SessionUser, to: SessionUser, written: Written): StoredMessage {
  checkMayWrite(service, from, to)
  return write(service, from, to, written)
}

/** By then they may be blocked, or the operator has moved the clock. */
function later({ clock }: Service, ms: number, run: () => void): void {
  clock.at(clock.now() + ms, () => {
    try {
      run()
    } catch (error) {
      // A refusal just cancels the step; any other error is a real failure and goes on.
      if (!(error instanceof Refusal)) throw error
    }
  })
}

function shareOfSomeRoom(service: Service, reader: SessionUser): string | undefined {
  // Rooms that are unlisted or have a password are not shared.
  const room = anyOf([...service.db.rooms.values()].filter((each) => isListed(each) && each.password === undefined))
  return room && roomShareText(room, coverFor(service, room, reader))
}

/** A paid gift in a conversation. Its effect plays for the receiver while they have the chat open. */
export function leaveGift(
  service: Service,
  from: SessionUser,
  to: SessionUser,
  gift: SampleGift,
  quantity: number,
): void {
  const { _id, name, imageUrl, coinPrice, alphaSide } = gift
  const animationUrl = gift.animationUrl ?? undefined
  const giftData = { giftId: _id, giftName: name, imageUrl, animationUrl, quantity, coinPrice, alphaSide }
  send(service, from, to, { content: `Sent ${quantity}x ${name}`, gift: giftData })
  // Comes after `send`, so the message is stored before its effect is told.
  if (isReading(service, to._id, from._id)) tell(service, to._id, 'gift_sent_chat', { giftData })
}
