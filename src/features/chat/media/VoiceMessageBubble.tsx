import type { ContentProps } from '../MessageContents'

export function VoiceMessageBubble(_props: ContentProps) {
  return null
}
