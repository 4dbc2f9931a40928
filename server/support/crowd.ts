/*
 * Lets simulated people ask support for help and lets staff answer them, through the same writing
 * functions that real chats use. `anybody` picks who asks, `askForHelp` writes the complaint and
 * returns the chat, and `answer` adds a line from a given member of staff.
 */
import type { SessionUser } from '@protocol/auth'
import { SUPPORT_TOPICS, type SupportTopic } from '@protocol/support'
import type { Service } from '../core/service'
import { anyOf } from '../room/guests'
import { newChat, openChatOf, type SupportChat } from './chats'
import { attach, change, writeAsAsker, writeAsStaff } from './desk'
import { complaints } from './sampleTalk'

/**
 * `as const` makes these words the type of `trouble` below.
 */
export const troubles = ['words', 'a photo', 'a failed payment'] as const

/**
 * Topics without a photo of their own fall back to a common one.
 */
const photos: Partial<Record<SupportTopic, string>> = {
  payment: '/art/support/receipt.webp',
  room: '/art/support/frozen.webp',
}

/** One of the simulated people without an open chat. */
export const anybody = ({ db }: Service): string =>
  anyOf([...db.crowd.keys()].filter((id) => !openChatOf(db, id))) ?? ''

/** Somebody writes to support, as an app would. */
export function askForHelp(
  service: Service,
  userId: string,
  topic: SupportTopic = anyOf(SUPPORT_TOPICS) ?? 'other',
  trouble: (typeof troubles)[number] = 'words',
): SupportChat {
  const { clock, db } = service
  // An open chat is continued, so a second call for the same person adds lines to it.
  const chat = openChatOf(db, userId) ?? newChat(userId, clock.now())
  // Photo, words and payment context go into one `change`. The photo comes before the words.
  change(service, chat, () => {
    writeAsAsker(service, chat, [
      ...(trouble === 'a photo'
        ? [{ from: 'user', type: 'image', text: '', imageUrl: photos[topic] ?? '/art/posts/cat.webp' } as const]
        : []),
      { from: 'user', type: 'text', text: complaints[topic] },
    ])
    if (trouble === 'a failed payment') {
      // The first coin package stands for the failed purchase; with no packages the id is
      // undefined.
      const productId = db.coinPackages[0]?.googlePlayProductId
      attach(service, chat, { kind: 'payment', code: 'VERIFY_FAILED', platform: 'google_play', productId })
    }
  })
  return chat
}

/**
 * `void` drops what `writeAsStaff` returns, so the callback gives nothing back.
 */
export const answer = (service: Service, chat: SupportChat, staff: SessionUser, text: string): void =>
  change(service, chat, () => void writeAsStaff(service, chat, staff, [{ from: 'staff', type: 'text', text }]))
