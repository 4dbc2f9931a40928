import type { VipLevel } from '@protocol/vip'
import { isRecord, knownNumber, recordsIn } from '@/core/records'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { kv } from '@/platform/storage/kv'
import { getVipLevels } from './vipApi'

/** The key is also read by older versions of the app. */
const KEY = 'vip_levels_cache_v1'
const HOUR = 3_600_000

type KeptLevels = { data: readonly VipLevel[]; ts: number }

const nothing: KeptLevels = { data: [], ts: 0 }
const kept = createValueStore(nothing)

/** What VIP costs and brings. Empty until `openVipLevels` has found something. */
export const useVipLevels = (): readonly VipLevel[] => useStoreValue(kept).data

/**
 * For a page that opens: asks the server, and waits for the answer only when there is nothing of the last hour.
 * After a failure what was there stays.
 */
export async function openVipLevels(): Promise<void> {
  if (!isRecent(kept.get(), Date.now())) {
    const stored = readKeptLevels(await kv.get(KEY).catch(() => null), Date.now())
    if (stored.ts > kept.get().ts) kept.set(stored)
  }
  const renewal = renew().catch(() => {})
  if (kept.get().data.length === 0) await renewal
}

/** Not older than an hour: people agree to the price that is asked. Empty when nothing is sold. */
export async function currentVipLevels(): Promise<readonly VipLevel[]> {
  if (!isRecent(kept.get(), Date.now())) return renew()
  // The page has just opened, and asks whether the price still holds.
  await renewal?.catch(() => {})
  return kept.get().data
}

/** What the phone has kept counts for an hour. Damaged or from the future it counts as nothing. */
export function readKeptLevels(text: string | null, now: number): KeptLevels {
  try {
    const { data, ts } = JSON.parse(text ?? '{}')
    const stored = { data: levelsIn(data), ts }
    return stored.data.length > 0 && isRecent(stored, now) ? stored : nothing
  } catch {
    return nothing
  }
}

const isRecent = ({ ts }: KeptLevels, now: number) => typeof ts === 'number' && ts <= now && now - ts < HOUR

/** What has no number can be neither shown nor bought. */
const levelsIn = (list: unknown): VipLevel[] =>
  recordsIn(list).flatMap((entry) => {
    const level = knownNumber(entry.level)
    return level === undefined ? [] : { ...entry, level }
  })

let renewal: Promise<readonly VipLevel[]> | null = null

/** One request at a time, for all who ask. */
function renew(): Promise<readonly VipLevel[]> {
  renewal ??= load().finally(() => {
    renewal = null
  })
  return renewal
}

async function load(): Promise<readonly VipLevel[]> {
  const answer: unknown = await getVipLevels()
  const data = levelsIn(isRecord(answer) ? answer.levels : null)
  if (data.length > 0) {
    const fresh = { data, ts: Date.now() }
    kept.set(fresh)
    kv.set({ [KEY]: JSON.stringify(fresh) }).catch(() => {})
  }
  return data
}
