import type { RocketWorldNotice } from '@protocol/rocket'
import { textIn } from '@/core/records'

/** A launch in some room of the service. */
export type RocketNotice = { roomId: string; level: number; launcherName: string | null; hostName: string | null }

/** Null for one that leads nowhere. */
export function readNotice(news: RocketWorldNotice): RocketNotice | null {
  const { roomId, level } = news
  if (!roomId) return null
  return {
    roomId: String(roomId),
    level: Number(level) || 1,
    launcherName: textIn(news, 'launcherName') ?? null,
    hostName: textIn(news, 'hostName') ?? null,
  }
}
