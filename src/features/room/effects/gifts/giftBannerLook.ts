import type { GiftBanner } from '@protocol/gifts'
import { textIn } from '@/core/records'
import { bundledAssetUri } from '@/ui/bundledAssetUri'

const holdMs = [3000, 4000, 5000, 6000] as const

/** Its level decides how long a gift's banner stands. It may come with a picture of its own. */
export function giftBannerLook(banner: GiftBanner | null): { art: string; holdMs: number } {
  const { level, style } = banner ?? {}
  const known = Math.min(Math.max(Math.floor(Number(level)) || 1, 1), 4)
  const isStyle = typeof style === 'string' && /^lv[1-4]$/.test(style)
  const art = bundledAssetUri(`assets/room-fx/gift/bg_${isStyle ? style : `lv${known}`}.webp`)
  return { art: (style === 'custom' && textIn(banner, 'url')) || art, holdMs: holdMs[known - 1] ?? holdMs[0] }
}
