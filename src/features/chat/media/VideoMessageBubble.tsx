import type { ContentProps } from '../MessageContents'

export function VideoMessageBubble(_props: ContentProps) {
  return null
}
