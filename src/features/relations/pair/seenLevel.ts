import { inTurn } from '@/core/inTurn'
import { kv } from '@/platform/storage/kv'

/** Keeps the level as seen, on this phone. Gives true when it has risen since the last look; the first look is none. */
export function noteLevel(userId: string, level: number): Promise<boolean> {
  const key = `cpCenter.seenLevel.${userId}`
  return inTurn(key, async () => {
    const seen = Number(await kv.get(key).catch(() => null)) || 0
    if (level !== seen) await kv.set({ [key]: String(level) }).catch(() => {})
    return seen > 0 && level > seen
  })
}
