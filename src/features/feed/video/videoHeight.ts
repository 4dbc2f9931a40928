import type { PostVideo } from '@protocol/feed'

const PORTRAIT = 9 / 16

/** How high a video stands in a box of this width. Of whatever shape nobody knows, it stands upright. */
export function videoHeight({ metadata }: PostVideo, width: number, maxHeight: number): number {
  const { aspectRatio = 0, width: across = 0, height: down = 0 } = metadata ?? {}
  const measured = across > 0 && down > 0 ? across / down : PORTRAIT
  return Math.round(Math.min(maxHeight, width / (aspectRatio > 0 ? aspectRatio : measured)))
}
