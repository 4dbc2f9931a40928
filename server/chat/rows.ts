/*
 * Builds a person's chat list from their conversations and friendships. Conversations are kept and
 * sorted by the last message that `messagesFor` gives for this person. Friends are added
 * afterwards, where no conversation has already made a row for them.
 */
import type { SessionUser } from '@protocol/auth'
import type { ConversationRow } from '@protocol/chat'
import type { Service } from '../core/service'
import { friendsOf } from '../people/friends'
import { presenceOf } from '../room/presence'
import { type Conversation, conversationsOf, messagesFor, partnerIn, unreadIn } from './conversations'

/** Whom somebody has written with, the latest first, then friends they could write to. */
export function rowsFor(service: Service, user: SessionUser): ConversationRow[] {
  const { db } = service
  const latest = (conversation: Conversation) => messagesFor(conversation, user._id).at(-1)
  // A conversation without messages for this person stays only if their `cleared` entry says
  // `isOffList: false`; having no entry is not enough. It counts as time 0 and so sorts to the
  // end.
  const listed = conversationsOf(db, user._id)
    .filter((conversation) => latest(conversation) || conversation.cleared.get(user._id)?.isOffList === false)
    .sort((one, other) => (latest(other)?.at ?? 0) - (latest(one)?.at ?? 0))

  // `flatMap` drops a conversation whose partner is no longer among the people, as an empty array
  // adds no row.
  const rows = listed.flatMap((conversation): ConversationRow | [] => {
    const partner = db.people.get(partnerIn(conversation, user._id))
    if (!partner) return []
    const last = latest(conversation)
    return {
      friend: friendRecord(service, partner, user),
      conversation: {
        _id: conversation._id,
        unreadCount: unreadIn(conversation, user._id).length,
        lastMessage: last ? { content: last.content, timestamp: new Date(last.at).toISOString() } : null,
      },
      hasConversation: true,
      status: 'existing',
    }
  })
  // Taken from the finished rows, not from the conversations: a friend whose conversation was
  // filtered out above comes back as a plain friend.
  const partners = new Set(rows.map(({ friend }) => friend._id))
  const others = friendsOf(db, user._id).filter(({ _id }) => !partners.has(_id))
  return [
    ...rows,
    ...others.map(
      (friend): ConversationRow => ({
        friend: friendRecord(service, friend, user),
        conversation: null,
        hasConversation: false,
        status: 'friend',
      }),
    ),
  ]
}

/** By name, also those who hide: they have written to each other, or are friends. */
const friendRecord = (service: Service, person: SessionUser, viewer: SessionUser): ConversationRow['friend'] => ({
  _id: person._id,
  username: person.username,
  fullName: person.fullName,
  profilePicture: person.profilePicture,
  equippedFrameUrl: person.equippedFrameUrl ?? null,
  vipLevel: person.vip?.level ?? 0,
  ...presenceOf(service, person, viewer),
})
