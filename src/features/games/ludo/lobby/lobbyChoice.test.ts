import type { Ludo106Config } from '@protocol/ludo'
import { beforeEach, expect, test, vi } from 'vitest'
import { firstChoice, type LobbyChoice, offered, restored } from './lobbyChoice'

const stored = vi.hoisted(() => ({ text: '' }))
vi.mock('@/platform/storage/kv', () => ({ kv: { get: async () => stored.text, set: async () => {} } }))

const config: Ludo106Config = { modes: [1, 2, 3], playerCounts: [2, 4], fees: [100, 500, 1000] }
const classic: LobbyChoice = { mode: 2, players: 4, fee: 100 }

test.each<[string, Parameters<typeof firstChoice>[0], Ludo106Config, LobbyChoice]>([
  ['nothing wished', undefined, config, classic],
  ['another game of the same kind', { mode: 1, players: 2, fee: 500 }, config, { mode: 1, players: 2, fee: 500 }],
  [
    'what is no longer on offer',
    { mode: 1, players: 2, fee: 700 },
    { ...config, modes: [2, 3] },
    { ...classic, players: 2 },
  ],
  ['no fees', { fee: 100 }, {}, { mode: 2, players: 4, fee: undefined }],
])('%s', (_name, opened, offer, choice) => expect(offered(firstChoice(opened), offer)).toEqual(choice))

beforeEach(() => vi.resetModules())

test.each<[string, number | undefined, LobbyChoice]>([
  ['{"mode":3,"players":2,"fee":500}', undefined, { mode: 3, players: 2, fee: 500 }],
  ['{"mode":3,"players":2,"fee":500}', 100, { mode: 3, players: 2, fee: 100 }],
  ['{"mode":5,"players":3,"fee":"500"}', 100, classic],
  ['{"mode":', 100, classic],
  ['null', 100, classic],
])('%s is stored, and the fee stands at %s', async (text, fee, choice) => {
  stored.text = text
  const fresh = (await import('./lobbyChoice')).lastChoice
  expect(restored(firstChoice({ fee }), await fresh.get())).toEqual(choice)
})
