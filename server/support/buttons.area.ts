/*
 * Adds the operator's buttons for support: people who ask, answers, endings, a queue of a given
 * length, streams of lines, office hours and roles. Each button names its fields with a starting
 * value or choices, and its `run` or `runFor` gets what was filled in. Chats are altered within
 * `change`, directly here or through the helpers of the crowd. Two buttons go on after the press,
 * with a timer that ends itself.
 */
import type { SessionUser } from '@protocol/auth'
import { SUPPORT_TOPICS } from '@protocol/support'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { isOpen, openChatOf, queueOf } from './chats'
import { answer, anybody, askForHelp, troubles } from './crowd'
import { change, close, writeAsAsker } from './desk'

const MINUTE = 60_000

/** What the operator makes happen in support. */
export const area: Area = (service) => {
  const { clock, control, db } = service

  /** Somebody leaves, or somebody comes, until so many wait. */
  function letWait(count: number): void {
    // The queue begins with the longest wait, so the latest leave: with 7 waiting and a count of
    // 5, the last two are closed. `Math.max` is needed because a negative start would make `slice`
    // count from the end.
    for (const chat of queueOf(db).slice(Math.max(0, count))) change(service, chat, () => close(service, chat, 'user'))
    for (let i = queueOf(db).length; i < count; i++) askForHelp(service, anybody(service))
  }

  control.add({
    area: 'Support',
    label: 'Somebody asks for help',
    // Lists are choices, of which `run` gets one.
    fields: () => ({ topic: SUPPORT_TOPICS, with: troubles }),
    run: ({ topic, with: trouble }) => void askForHelp(service, anybody(service), topic, trouble),
  })
  control.add({
    area: 'Support',
    label: 'Answer from support',
    fields: () => ({ text: 'Your coins have arrived.' }),
    runFor({ _id }, { text }) {
      // Without an open chat one is begun, so that there is something to answer.
      const chat = openChatOf(db, _id) ?? askForHelp(service, _id)
      // Whoever holds the chat answers; if nobody does, a fixed person of the sample staff.
      const staff = db.people.get(chat.holder ?? idOf('elif')) as SessionUser
      answer(service, chat, staff, text)
    },
  })
  control.add({
    area: 'Support',
    label: 'End a support chat',
    // `as const` keeps the two words as types, which `close` needs for `by`.
    fields: () => ({ by: ['staff', 'user'] }) as const,
    runFor({ _id }, { by }) {
      // Unlike the answer above, this begins no chat: there would be nothing to end.
      const chat = openChatOf(db, _id) ?? refuse('NO_CHAT', 'They have no open chat with support.')
      change(service, chat, () => close(service, chat, by))
    },
  })
  control.add({
    area: 'Support',
    label: 'Set waiting chats',
    // A function, so the suggested number is the present length of the queue.
    fields: () => ({ count: queueOf(db).length }),
    run: ({ count }) => letWait(count),
  })
  control.add({
    area: 'Support',
    label: 'Support chats that change',
    fields: () => ({ chats: 100, perSecond: 20, seconds: 30 }),
    run({ chats, perSecond, seconds }) {
      letWait(chats)
      let written = 0
      // Reads the queue anew at each tick, as chats may leave it meanwhile, and goes round it by
      // the remainder. With 100 chats, 20 a second and 30 seconds, that is a line every 50 ms and
      // 600 lines, six for each chat if the queue stays the same. An empty queue gives no chat and
      // ends the timer. `unref` lets the process exit while it runs.
      const timer = setInterval(() => {
        const waiting = queueOf(db)
        const chat = waiting[written % waiting.length]
        if (written++ >= perSecond * seconds || !chat) return clearInterval(timer)
        change(service, chat, () => writeAsAsker(service, chat, [{ from: 'user', type: 'text', text: `${written}` }]))
      }, 1000 / perSecond).unref()
    },
  })
  control.add({
    area: 'Support',
    label: 'Numbered lines for support',
    fields: () => ({ count: 150, perSecond: 5 }),
    runFor({ _id }, { count, perSecond }) {
      const chat = openChatOf(db, _id) ?? askForHelp(service, _id)
      let written = 0
      // 150 lines at 5 a second take 30 seconds, numbered from 1 so that a lost or swapped one
      // shows. It stops early once this chat is closed, even if the person begins another.
      const timer = setInterval(() => {
        if (written++ >= count || !isOpen(chat)) return clearInterval(timer)
        change(service, chat, () => writeAsAsker(service, chat, [{ from: 'user', type: 'text', text: `${written}` }]))
      }, 1000 / perSecond).unref()
    },
  })
  control.add({
    area: 'Support',
    label: 'Office hours',
    // Apps learn it with their next load.
    fields: () => ({ areKept: true, areOpen: false, opensInMinutes: 600 }),
    run({ areKept, areOpen, opensInMinutes }) {
      // 600 minutes are 36,000,000 ms, so ten hours from the server's present time. The time is
      // kept only while support is closed.
      const nextOpenAt = new Date(clock.now() + opensInMinutes * MINUTE).toISOString()
      db.support.hours = { enabled: areKept, open: areOpen, nextOpenAt: areOpen ? undefined : nextOpenAt }
    },
  })
  control.add({
    area: 'Support',
    label: 'Role and areas',
    // Apps know of these from their next load.
    fields: () => ({ role: ['moderator', 'admin', 'user'], areas: 'support, users' }) as const,
    runFor(user, { role, areas }) {
      user.role = role
      // "support, users" becomes two areas. The filter drops the empty text that an empty field
      // would leave.
      user.moderatorPermissions = areas.split(/[\s,]+/).filter(Boolean)
    },
  })
}
