import type { ContentProps } from '../MessageContents'

export function ImageContent(_props: ContentProps) {
  return null
}
