import type { PouchBroadcast, PouchTier } from '@protocol/pouches'
import { textIn } from '@/core/records'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { customArt } from '@/ui/pictures/customArt'

/** A pouch in some room of the service. */
export type PouchNotice = {
  roomId: string
  sender: { name: string; avatar: string | null }
  amount: number
  tier: PouchTier
  /** '': the sender had nothing to say. */
  text: string
  art: string
}

/** Null for one that leads nowhere. */
export function readBroadcast(news: PouchBroadcast): PouchNotice | null {
  const { roomId, amount, banner } = news
  if (!roomId) return null
  const tier = news.tier === 'super' ? 'super' : 'normal'
  return {
    roomId: String(roomId),
    sender: { name: textIn(news, 'senderName') ?? '', avatar: textIn(news, 'senderAvatar') ?? null },
    amount: Number(amount) || 0,
    tier,
    text: textIn(news, 'bannerText') ?? '',
    art: customArt(banner) ?? bundledAssetUri(`assets/room-fx/pouch/bg_${presetOf(banner?.style, tier)}.webp`),
  }
}

const presetOf = (style: unknown, tier: PouchTier): string =>
  typeof style === 'string' && /^lv[1-4]$/.test(style) ? style : tier === 'super' ? 'lv3' : 'lv1'
