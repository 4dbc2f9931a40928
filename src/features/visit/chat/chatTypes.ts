import type { Party } from '@protocol/parties'
import type { GiftNotice } from '@protocol/roomChat'

type Line<Type extends string> = { id: string | number; type: Type; text: string }

/** A user's text or picture. */
export type UserLine = Line<'message'> & {
  /** Missing for records without an id: those can't be answered or deleted. */
  messageId?: string
  senderId: string
  username: string
  avatar: string
  isInvisible: boolean
  isHost: boolean
  replyTo: { name?: string; text?: string } | null
  bubble: { imageUrl?: string } | null
  image: { url: string; width: number; height: number } | null
  vipLevel: number
  badges?: string[]
  equippedNickEffect?: string | null
  equippedFrameUrl: string | null
  age: number | null
  gender: string | null
  wealthLevel: number
  charmingLevel: number
  appRole: string | null
  businessRoles: string[]
  /** Of what the viewer has said, and of answers to it: it shows at once, and others go first until then. */
  staysUntil?: number
  /** It came in a flood: nobody looks at what its sender wears. */
  isPlain?: true
}

export type GiftLine = Line<'gift'> & { messageId?: string; giftInfo: GiftNotice }

/** A sentence with the names in it as pieces of their own: people are called like any word beside them. */
export type NamingWords = readonly (string | { name: string })[]

/** What happened in the room. */
export type SystemLine = Omit<Line<'system'>, 'text'> & {
  words: NamingWords
  /** Whom the line is about. */
  senderId?: string
  /** The name that stands out among the words. */
  username?: string
  isInvisible?: boolean
  hiddenId?: string | number
}

export type DiceLine = Line<'dice'> & { senderId: string; diceInfo: { name: string; face: number } }

export type RocketLine = Line<'rocket'> & {
  rocketInfo: { roomId: string; level: number; launcherName: string | null; hostName: string | null }
}

export type PartyLine = Line<'party'> & {
  /** As it was when the line was written. */
  partyInfo: { partyId: string } & Partial<
    Pick<Party, 'topic' | 'startAt' | 'status' | 'subscribed' | 'subscriberCount' | 'isMine'>
  >
}

/** One line of a room's chat. */
export type RoomChatMessage = UserLine | GiftLine | SystemLine | DiceLine | RocketLine | PartyLine

/** The line that is being answered. */
export type ReplyTarget = { messageId: string; name: string; text: string }
