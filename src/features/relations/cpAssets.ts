import { call } from '@/core/calls/call'
import { definePreference, usePreference } from '@/core/preferences'
import { isRecord } from '@/core/records'

/** Art that doesn't ship with the app: the address of each slot. */
type Catalogue = { version: number; assets: Readonly<Record<string, string>> }

const STALE_MS = 600_000

/** The copy on the device serves until the server answers. */
const catalogue = definePreference<Catalogue>(
  'cpAssets.v1',
  { version: 0, assets: {} },
  { read: (text) => toCatalogue(JSON.parse(text)), write: JSON.stringify },
)

let loading: Promise<void> | null = null
let askedAt = 0

/** Whoever comes while it loads waits for the same answer. Never fails. */
export function loadCpAssets(): Promise<void> {
  loading ??= load().finally(() => {
    loading = null
  })
  return loading
}

async function load(): Promise<void> {
  const known = await catalogue.get()
  askedAt = Date.now()
  const answer = toCatalogue(await call('GET /cp-assets').catch(() => null))
  if (answer && JSON.stringify(answer) !== JSON.stringify(known)) await catalogue.set(answer)
}

/** At most every ten minutes, however often somebody asks. */
export function refreshCpAssetsIfStale(): void {
  if (Date.now() - askedAt >= STALE_MS) loadCpAssets()
}

function toCatalogue(value: unknown): Catalogue | undefined {
  // Without any it says nothing of the art that there is.
  if (!isRecord(value) || !isRecord(value.assets)) return undefined
  const assets = Object.entries(value.assets).filter(isAddress)
  return { version: Number(value.version) || 0, assets: Object.fromEntries(assets) }
}

const isAddress = (entry: [string, unknown]): entry is [string, string] =>
  typeof entry[1] === 'string' && /^https?:\/\//i.test(entry[1])

/** The address of each slot that the server has art for. */
export const useCpAssets = () => usePreference(catalogue)[0].assets

/** Undefined while there is none for this slot. */
export const useCpAssetUrl = (slot: string): string | undefined => useCpAssets()[slot]
