import { darken, withAlpha } from '@/ui/colorMath'
import { palette } from '@/ui/theme'
import { WS_PAGE } from './starArt'

/** Edges and lines on the contest's night. */
export const gold = {
  edge: withAlpha(palette.gold.base, 0.75),
  line: withAlpha(palette.gold.base, 0.35),
  tint: withAlpha(palette.gold.base, 0.14),
}

/** Boxes with something to read. */
export const dark = darken(WS_PAGE, 0.62)
