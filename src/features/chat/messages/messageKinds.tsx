import type { ComponentType } from 'react'
import { ImageContent } from '../media/ImageContent'
import { VideoMessageBubble } from '../media/VideoMessageBubble'
import { VoiceMessageBubble } from '../media/VoiceMessageBubble'
import type { MessageAction } from './canActOnMessage'
import type { KindName } from './kindOf'
import {
  type ContentProps,
  GiftContent,
  RecalledContent,
  RoomContent,
  SystemContent,
  TextContent,
} from './MessageContents'

export type MessageKind = {
  /** Null where nothing is drawn yet. */
  Content: ComponentType<ContentProps> | null
  /** A card brings its own box. A notice stands in the middle and belongs to neither side. */
  look: 'bubble' | 'picture' | 'card' | 'notice'
  /** Its content takes presses. */
  hasButton?: boolean
  /** What its menu may offer, in this order. */
  offers: readonly MessageAction[]
}

const written = ['copy', 'retry', 'edit', 'delete'] as const
const sentFile = ['retry', 'delete'] as const

export const messageKinds: Record<KindName, MessageKind> = {
  text: { Content: TextContent, look: 'bubble', offers: written },
  room: { Content: RoomContent, look: 'card', hasButton: true, offers: written },
  gift: { Content: GiftContent, look: 'bubble', hasButton: true, offers: [] },
  image: { Content: ImageContent, look: 'picture', hasButton: true, offers: sentFile },
  voice: { Content: VoiceMessageBubble, look: 'bubble', hasButton: true, offers: sentFile },
  video: { Content: VideoMessageBubble, look: 'picture', hasButton: true, offers: sentFile },
  system: { Content: SystemContent, look: 'notice', offers: [] },
  recalled: { Content: RecalledContent, look: 'bubble', offers: [] },
  unknown: { Content: TextContent, look: 'bubble', offers: ['copy'] },
  empty: { Content: null, look: 'bubble', offers: [] },
}
