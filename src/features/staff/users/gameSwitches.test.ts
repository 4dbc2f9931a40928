import type { StaffUser } from '@protocol/staff'
import { expect, test } from 'vitest'
import { type GameChange, gameSwitches, withGames } from './gameSwitches'

const LEVEL = 5
const can: StaffUser = { _id: 'can', levelInfo: { wealthLevel: 2, charmingLevel: 1 } }
const rich: StaffUser = { ...can, levelInfo: { wealthLevel: 2, charmingLevel: 7 } }

test.each<[string, StaffUser, number, string, boolean, GameChange]>([
  ['a low level', can, 0, 'Kapalı · seviye kuralı (5+)', false, { gamesEnabled: true }],
  ['a high level', rich, 0, 'Açık · seviye kuralı (5+)', true, { gamesEnabled: false }],
  ['allowed', { ...can, gamesEnabled: true }, 0, 'Açık · elle ayarlandı', true, { gamesEnabled: false }],
  [
    'forbidden, though the level allows it',
    { ...rich, gamesEnabled: false },
    0,
    'Kapalı · elle ayarlandı',
    false,
    { gamesEnabled: null },
  ],
  ['no levels at all', { _id: 'x', levelInfo: null }, 0, 'Kapalı · seviye kuralı (5+)', false, { gamesEnabled: true }],
  [
    'bound by the law of an unknown country',
    { ...can, location: {} },
    1,
    'Yasaklı ülke kuralı geçerli · Ülke: —',
    false,
    { gamblingBanExempt: true },
  ],
  [
    'not bound by it',
    { ...can, gamblingBanExempt: true, location: ' Türkiye ' },
    1,
    'Ülke kuralı bu kullanıcıya uygulanmıyor · Ülke: Türkiye',
    true,
    { gamblingBanExempt: false },
  ],
  ['games for fun', can, 2, 'Açık · Ludo, Jackaroo, Carrom…', true, { funGamesEnabled: false }],
  [
    'no games for fun',
    { ...can, funGamesEnabled: false },
    2,
    'Kapalı · Ludo, Jackaroo, Carrom…',
    false,
    { funGamesEnabled: null },
  ],
])('%s', (_name, user, row, hint, isOn, change) =>
  expect(gameSwitches(user, LEVEL)[row]).toMatchObject({ hint, isOn, change }),
)

const byHand: StaffUser = { ...can, gamesEnabled: true }

test.each<[string, GameChange, Parameters<typeof withGames>[2], Partial<StaffUser>]>([
  ['the answer counts', { gamesEnabled: true }, { gamesEnabled: false }, { gamesEnabled: false }],
  ['an empty one means yes', { gamesEnabled: null }, null, { gamesEnabled: null }],
  ['null says nothing', { gamesEnabled: false }, { gamesEnabled: null }, { gamesEnabled: false }],
  ['the law alone', { gamblingBanExempt: true }, {}, { gamblingBanExempt: true, gamesEnabled: true }],
  [
    'the law, and what was set by hand',
    { gamblingBanExempt: true },
    { gamblingBanExempt: true, gamesEnabled: null },
    { gamblingBanExempt: true, gamesEnabled: null },
  ],
  ['fun', { funGamesEnabled: false }, { funGamesEnabled: null }, { funGamesEnabled: false }],
])('after a change: %s', (_name, change, answer, after) =>
  expect(withGames(byHand, change, answer)).toEqual({ ...byHand, ...after }),
)
