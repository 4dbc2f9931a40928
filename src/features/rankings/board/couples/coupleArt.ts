import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { palette } from '@/ui/theme'

const picture = (file: string): string => bundledAssetUri(`assets/images/cp/${file}`)

/** Pictures of the couples' ranking. */
export const INTIMACY_RANK = {
  /** Over a banner, over two faces, beside a score, and in the rules. */
  topHeart: picture('ic_intimacy_top_heart.webp'),
  heart30: picture('ic_intimacy_heart_30.webp'),
  heart12: picture('ic_intimacy_heart_12.webp'),
  heart16: picture('ic_intimacy_16.webp'),
  periodIndicator: picture('demo/intimacy_period_indicator.webp'),
  empty: picture('demo/rank_empty_90.webp'),
}

/** Of the two names, the left one first. */
export const nameColors = [palette.magenta.base, palette.cyan.base] as const
