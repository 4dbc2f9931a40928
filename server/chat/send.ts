import type { SessionUser } from '@protocol/auth'
import { Refusal } from '../core/refuse'
import type { Service } from '../core/service'
import type { SampleGift } from '../gifts/catalogue'
import { anyOf } from '../rooms/guests'
import { isListed } from '../rooms/rooms'
import { conversationBetween, type StoredMessage } from './conversations'
import { tell } from './lines'
import { checkMayWrite, edit, noteDelivered, readAll, recall, write } from './messages'
import { coverFor, roomShareText } from './roomShareText'

const READ_MS = 2000
const TYPING_MS = 2500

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

/** The room in which somebody has a chat open. */
export const chatWith = (userId: string): string => `chat with ${userId}`

/** What a person writes. Whoever is simulated gets it at once, reads it, and answers unless they hold still. */
export function send(
  service: Service,
  from: SessionUser,
  to: SessionUser,
  written: Parameters<typeof write>[3],
): StoredMessage {
  const message = write(service, from, to, written)
  const { bots, clock, connections, db } = service
  const conversation = conversationBetween(db, from._id, to._id)
  if (!conversation || !db.crowd.has(to._id) || connections.of(to._id).length > 0) return message
  clock.at(clock.now(), () => noteDelivered(service, to, [message._id]))
  clock.at(clock.now() + READ_MS, () => {
    readAll(service, to, conversation)
    if (bots.isAwake() && conversation.messages.at(-1) === message) reply(service, to, from)
  })
  return message
}

/** Types for a moment and answers; now and then with a second thought. */
function reply(service: Service, from: SessionUser, to: SessionUser): void {
  const { clock } = service
  const later = (ms: number, run: () => void) => clock.at(clock.now() + ms, () => ifAllowed(run))
  const say = (content = '') => {
    checkMayWrite(service, from, to)
    return write(service, from, to, { content })
  }

  tell(service, to._id, 'typing_start', { userId: from._id })
  later(TYPING_MS, () => {
    tell(service, to._id, 'typing_stop', { userId: from._id })
    const { _id, content } = say(anyOf(answers))
    const mood = Math.random()
    if (mood < 0.15) later(TYPING_MS, () => say(anyOf(afterthoughts)))
    else if (mood < 0.25) later(TYPING_MS, () => edit(service, from, _id, `${content} ✨`))
    else if (mood < 0.35) later(TYPING_MS, () => recall(service, from, _id))
    else if (mood < 0.45) later(TYPING_MS, () => say(shareOfSomeRoom(service, to)))
  })
}

/** By then they may be blocked, or the operator has moved the clock. */
function ifAllowed(run: () => void): void {
  try {
    run()
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
}

function shareOfSomeRoom(service: Service, reader: SessionUser): string | undefined {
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
  const isOpen = service.connections.of(to._id).some(({ rooms }) => rooms.has(chatWith(from._id)))
  if (isOpen) tell(service, to._id, 'gift_sent_chat', { giftData })
}
