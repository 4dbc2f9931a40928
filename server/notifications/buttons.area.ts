/*
 * Gives the operator buttons that send people sample notifications and moderation notices. Most
 * make their news with sampleNews and hand it to notify, which stores and tells it; filling the
 * inbox replaces the list, and two others only push an event to the person's devices. Senders are
 * typed as names and looked up first, so a wrong name is refused before anything is sent.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { listOf, makeNotification, notify, setList } from './notify'
import { textKeys } from './ownWords'
import { isByPerson, sampleNews, sampleTypes } from './sampleNews'

/**
 * Stands for no choice of text: it is turned into undefined, and sampleNews picks the words.
 */
const USUAL = 'the usual one'
const MINUTE = 60_000

/** Anything that people can be told of, whenever the operator likes. */
export const area: Area = (service) => {
  const { clock, control, db, push } = service

  /** "mert"; nobody without a name. */
  const senderCalled = (name: string): SessionUser | undefined =>
    name.trim() ? (db.people.get(idOf(name)) ?? refuse('NO_PERSON', `There is nobody called "${name}".`)) : undefined

  control.add({
    area: 'Notifications',
    label: 'Notify',
    // The last type isn't one of sampleTypes, so the button for one of every type leaves it out.
    fields: () => ({ type: [...sampleTypes, 'from_the_future'], text: [USUAL, ...textKeys], from: 'can' }),
    runFor({ _id }, { type, text, from }) {
      const news = sampleNews(db, _id, type, text === USUAL ? undefined : text)
      notify(service, _id, { ...news, from: senderCalled(from)?._id })
    },
  })
  control.add({
    area: 'Notifications',
    label: 'One notification of every type',
    fields: () => ({ from: 'can' }),
    runFor({ _id }, { from }) {
      const sender = senderCalled(from)?._id
      for (const type of sampleTypes) {
        // Types that don't come from a person go out without a sender, even if one was typed.
        notify(service, _id, { ...sampleNews(db, _id, type), from: isByPerson(type) ? sender : undefined })
      }
    },
  })
  control.add({
    area: 'Notifications',
    label: 'Three notifications from one person',
    fields: () => ({ from: 'mert' }),
    runFor({ _id }, { from }) {
      const sender = senderCalled(from)?._id
      for (const type of ['like_post', 'comment_post', 'follow']) {
        notify(service, _id, { ...sampleNews(db, _id, type), from: sender })
      }
    },
  })
  control.add({
    area: 'Notifications',
    label: 'Last notification event again',
    runFor({ _id }) {
      // The newest stands first in the list. It is pushed as it is, with the same id, and not
      // stored a second time.
      const last = listOf(db, _id)[0] ?? refuse('NO_NOTIFICATION', 'They have none.')
      push.toUser(_id, 'notification_new', last)
    },
  })
  control.add({
    area: 'Notifications',
    label: 'Fill the inbox',
    // Takes the place of what was there, half of it unread.
    fields: () => ({ notifications: 400, people: 100 }),
    runFor({ _id }, { notifications, people }) {
      const types = sampleTypes.filter(isByPerson)
      // Asking for more people than the crowd has gives the whole crowd. Senders then take turns:
      // 400 notifications from 100 people make four each.
      const senders = [...db.crowd.keys()].slice(0, people)
      const list = Array.from({ length: notifications }, (_, i) => {
        const news = sampleNews(db, _id, types[i % types.length] ?? '')
        // Each is a minute older than the one before, which keeps the list newest first.
        const made = makeNotification(db, { ...news, from: senders[i % senders.length] }, clock.now() - i * MINUTE)
        return { ...made, isRead: i % 2 === 1 }
      })
      setList(service, _id, list)
    },
  })

  control.add({
    area: 'News',
    label: 'Chat rules',
    fields: () => ({
      kind: ['muted', 'warn', 'cleared', 'blocked'] as const,
      minutes: 119,
      category: ['profanity', 'advertising', 'room_image'] as const,
    }),
    // Spreading false adds nothing, so minutes go along only with "muted" and a category only with
    // "warn"; the other kinds carry neither.
    runFor: ({ _id }, { kind, minutes, category }) =>
      push.toUser(_id, 'moderation:notice', {
        kind,
        ...(kind === 'muted' && { minutes }),
        ...(kind === 'warn' && { category }),
      }),
  })
}
