/*
 * Adds the operator's controls for conversations. For each, fields gives what can be set, a list
 * standing for the choices and any other value for the start, and runFor acts for the chosen
 * person with what was entered. Partners are given by name and go through partnerCalled, which
 * refuses unknown names and the person themselves. New messages go out through write, send or
 * leaveGift, except when a conversation is filled, which stores them directly.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { shortName } from '../core/shortName'
import { sampleGifts } from '../mall/sampleGifts'
import { idOf } from '../people/samplePeople'
import { namedRooms } from '../room/namedRooms'
import { conversationId, conversationsOf, newConversation, unreadIn } from './conversations'
import { holdConfirmations, setUnruly } from './lines'
import { write } from './messages'
import { coverFor, roomShareText } from './roomShareText'
import { fill } from './sampleConversations'
import { clipOf, film, photoOf, someFile } from './sampleMedia'
import { leaveGift, send } from './send'

/** What the operator makes happen in conversations. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { find: findRoom, names: roomNames } = namedRooms(db)

  const partnerCalled = (name: string, user: SessionUser): SessionUser => {
    const partner = db.people.get(idOf(name))
    return partner && partner !== user ? partner : refuse('NO_PERSON', `They can't write with "${name}".`)
  }
  // Falls back to the person themselves when nobody else is there, so callers always have a
  // sender.
  const anybodyElse = (user: SessionUser): SessionUser =>
    [...db.people.values()].find((person) => person !== user) ?? user

  control.add({
    area: 'Chat',
    label: 'Set unread messages',
    fields: () => ({ count: 99 }),
    runFor(user, { count }) {
      // Counts over all conversations and then corrects either way. With 120 unread and 99 wanted,
      // the 21 past the first 99 are marked as read; with 97, two more are written, "98" and "99".
      const unread = conversationsOf(db, user._id).flatMap((conversation) => unreadIn(conversation, user._id))
      for (const message of unread.slice(count)) message.status = 'read'
      for (let i = unread.length; i < count; i++) write(service, anybodyElse(user), user, { content: `${i + 1}` })
    },
  })
  control.add({
    area: 'Chat',
    label: 'Send one message',
    fields: () => ({ text: 'Bu akşam odaya gelecek misin?' }),
    runFor: (user, { text }) => write(service, anybodyElse(user), user, { content: text }),
  })
  control.add({
    area: 'Chat',
    label: 'Send photos, a clip or a video',
    fields: () => ({ from: 'can', what: ['photos', 'clip', 'video'], photos: 3, caption: 'Bak 😄', seconds: 7 }),
    runFor(user, { from, what, photos, caption, seconds }) {
      const sender = partnerCalled(from, user)
      if (what === 'clip') write(service, sender, user, clipOf(from, seconds))
      if (what === 'video') write(service, sender, user, film)
      for (let i = 1; what === 'photos' && i <= photos; i++) {
        const photo = photoOf(from, i, i % 3 === 0)
        // The caption goes with the last photo only: of 3, the first two keep their own content.
        // An empty caption leaves the last one its own as well.
        write(service, sender, user, { ...photo, content: (i === photos && caption) || photo.content })
      }
    },
  })
  control.add({
    area: 'Chat',
    label: 'Numbered messages',
    fields: () => ({ from: 'can', count: 130, perSecond: 20 }),
    runFor(user, { from, count, perSecond }) {
      const sender = partnerCalled(from, user)
      let sent = 0
      // At 20 per second a tick comes every 50 ms, so 130 messages take about 6.5 seconds; the
      // tick after the last one stops the timer. With unref it doesn't keep the process alive.
      const timer = setInterval(() => {
        if (sent >= count) clearInterval(timer)
        else write(service, sender, user, { content: `${++sent}` })
      }, 1000 / perSecond).unref()
    },
  })
  control.add({
    area: 'Chat',
    label: 'Fill a conversation',
    fields: () => ({ with: 'can', count: 5000, of: ['words', 'photos, clips and videos'] }),
    runFor(user, { with: name, count, of: kind }) {
      const partner = partnerCalled(name, user)
      const id = conversationId(user._id, partner._id)
      // A new conversation isn't stored yet; that happens below, once it is filled.
      const conversation = db.conversations.get(id) ?? newConversation(user._id, partner._id)
      const fileOf = (i: number) => someFile(i, name, shortName(user))
      fill(conversation, count, clock.now(), kind === 'words' ? undefined : fileOf)
      db.conversations.set(id, conversation)
      // Messages are also looked up by their own id, so they have to be in both places. Those that
      // were there before are just set again.
      for (const message of conversation.messages) db.directMessages.set(message._id, message)
    },
  })
  control.add({
    area: 'Chat',
    label: 'Share a room with somebody',
    // The rooms are listed when fields is called, not when the control is added.
    fields: () => ({ room: roomNames(), to: 'can' }),
    runFor(user, { room: name, to }) {
      const reader = partnerCalled(to, user)
      const room = findRoom(name)
      // Goes from the person to the partner, unlike the messages above, and the cover is chosen
      // for the one who reads it.
      send(service, user, reader, { content: roomShareText(room, coverFor(service, room, reader)) })
    },
  })
  control.add({
    area: 'Chat',
    label: 'Gift in a conversation',
    fields: () => ({ gift: [...sampleGifts.keys()], quantity: 1, to: 'can' }),
    runFor(user, { gift: name, quantity, to }) {
      const gift = sampleGifts.get(name) ?? refuse('NO_GIFT', `No gift "${name}".`)
      // The gift and the partner are both settled before leaveGift runs, so a wrong name gives
      // nothing away.
      leaveGift(service, user, partnerCalled(to, user), gift, quantity)
    },
  })
  control.add({
    area: 'Chat',
    label: 'Unruly line',
    fields: () => ({ isOn: true }),
    // The switch goes by the person's id alone, not by a conversation or partner.
    runFor: ({ _id }, { isOn }) => setUnruly(service, _id, isOn),
  })
  control.add({
    area: 'Chat',
    label: 'Hold confirmations',
    fields: () => ({ isOn: true }),
    runFor: ({ _id }, { isOn }) => holdConfirmations(service, _id, isOn),
  })
}
