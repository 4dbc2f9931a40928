import type { AppSettings } from '@protocol/settings'
import { beforeEach, expect, test, vi } from 'vitest'
import { SETTINGS_KEY } from '@/core/appSettings'
import { call } from '@/core/calls/call'
import { queryClient } from '@/core/queryClient'
import { clearSession, setSession } from '@/core/session'
import { dialog } from '@/ui/sheets/dialog'
import { passLevelGate } from './passLevelGate'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))
const memory = new Map<string, string>()
vi.stubGlobal('localStorage', {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, text: string) => memory.set(key, text),
  removeItem: (key: string) => memory.delete(key),
})

type Levels = { wealthLevel?: unknown; charmingLevel?: unknown }
const person = (levels?: Levels) => ({ _id: 'nehir', levelInfo: levels as { wealthLevel?: number } | undefined })
const keep = (postsMinLevel: unknown) =>
  queryClient.setQueryData(SETTINGS_KEY, { settings: { features: { postsMinLevel } } as AppSettings })

const told: string[] = []
beforeEach(() => {
  queryClient.setQueryDefaults(SETTINGS_KEY, { gcTime: Number.POSITIVE_INFINITY })
  told.length = 0
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message }) => void told.push(message ?? ''))
})

test.each<[string, { asked: unknown; stored?: Levels; fresh?: Levels | Error; passes: boolean; reads?: string }]>([
  ['the higher level counts', { asked: 30, stored: { wealthLevel: 12, charmingLevel: '31' }, passes: true }],
  ['no level is asked for', { asked: 0, passes: true }],
  ['reached since the sign-in', { asked: 30, stored: {}, fresh: { wealthLevel: 30 }, passes: true }],
  ['not reached', { asked: 30, stored: {}, fresh: { wealthLevel: 29 }, passes: false, reads: '30 29' }],
  ['the settings name no number', { asked: '5', fresh: { wealthLevel: 29 }, passes: false, reads: '30 29' }],
  ['the level cannot be read', { asked: 30, stored: {}, fresh: new Error('offline'), passes: true }],
])('%s', async (_case, { asked, stored, fresh, passes, reads }) => {
  await setSession({ tokens: { accessToken: 'a' }, user: person(stored) })
  keep(asked)
  vi.mocked(call).mockImplementation(async () => {
    if (fresh instanceof Error) throw fresh
    return { user: person(fresh) }
  })

  expect(await passLevelGate()).toBe(passes)
  expect(told[0]?.match(/\d+/g)?.join(' ')).toBe(reads)
})

test('whoever signs out meanwhile neither passes nor reads anything', async () => {
  await setSession({ tokens: { accessToken: 'a' }, user: person() })
  vi.mocked(call).mockImplementation(async () => {
    await clearSession()
    return { user: person({ wealthLevel: 40 }) }
  })
  expect(await passLevelGate()).toBe(false)
  expect(told).toEqual([])
})
