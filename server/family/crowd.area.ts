/*
 * Keeps family chats lively with simulated members. Now and then one of them writes in a family
 * that has somebody connected, and some messages from real people get an answer after a short
 * while. Both ways end in `say`, which picks a simulated member and writes through the ordinary
 * `write`.
 */
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { onFamilyMessage, write } from './chat'
import { familyOf, isSimulated, membersOf, type StoredFamily } from './families'

const TYPING_MS = 3000

const talk = [
  'Selam canlarım 👋',
  'Bu akşam odada kimler var?',
  'Görevler bitti, sıra sizde 🔥',
  'Yeni şarkıyı duydunuz mu? 🎶',
  'Kademeye az kaldı, haydi!',
  'Kahve molası ☕',
  'Dün geceki sohbet çok iyiydi 😂',
]
const answers = ['Aynen 👍', 'Geliyorum!', '😂😂', 'Sen iste yeter 💛', 'Ben de tam onu yazacaktım', 'Harika olur ✨']

/** Simulated members write where somebody may read it, and answer. */
export const area: Area = (service) => {
  const { bots, clock, connections, db } = service

  function say(family: StoredFamily, lines: string[]): void {
    // A family without simulated members stays silent.
    const by = anyOf(membersOf(family).filter(({ userId }) => isSimulated(service, userId)))
    if (by) write(service, family, by.userId, { message: anyOf(lines) ?? '' })
  }

  bots.add(
    () => 30_000 + Math.random() * 60_000,
    () => {
      // One entry per connection, so a family with more connections is chosen more often.
      const here = connections.all().flatMap(({ data }) => familyOf(db, data.user._id) ?? [])
      const family = anyOf(here)
      if (family) say(family, talk)
    },
  )

  onFamilyMessage(service, ({ family, message }) => {
    // Leaving out simulated authors is essential: an answer passes through this listener too, and
    // they would answer one another without end. About three in ten of the other messages get no
    // answer.
    if (!bots.isAwake() || isSimulated(service, message.from) || Math.random() < 0.3) return
    // The answer comes after 3 to 6 seconds.
    clock.at(clock.now() + TYPING_MS * (1 + Math.random()), () => {
      // Of several in a row, the last one is answered.
      if (family.messages.at(-1) === message) say(family, answers)
    })
  })
}
