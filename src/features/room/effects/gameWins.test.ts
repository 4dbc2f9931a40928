import { expect, test } from 'vitest'
import { type GameAccess, shownWin, toGameAccess } from './gameWins'

const games = [
  { gameId: 1, url: 'https://games.example/slots', label: 'Fruit Slots' },
  { gameId: 'race', url: 'https://games.example/race?yvRoom=1', name: 'Race', category: 'fun' },
  { gameId: 'broken' },
  null,
]
const access = (user: object = {}) => toGameAccess({ games } as never, user)
const open = { isBlocked: () => false, unlockLevel: undefined }

test.each<[string, string | number, GameAccess, Partial<typeof open> | object, boolean]>([
  ['level 5 by charm', '1', access({ levelInfo: { wealthLevel: 4, charmingLevel: 5 } }), {}, true],
  ['level 4', '1', access({ levelInfo: { wealthLevel: 4 } }), {}, false],
  ['a lower level needed', 1, access({ levelInfo: { wealthLevel: 4 } }), { unlockLevel: 4 }, true],
  ['allowed by the staff', '1', access({ gamesEnabled: true }), {}, true],
  ['forbidden by the staff', '1', access({ gamesEnabled: false, levelInfo: { wealthLevel: 99 } }), {}, false],
  ['casino games off', '1', access({ gamesEnabled: true }), { isBlocked: (kind: string) => kind === 'casino' }, false],
  ['a fun game for everybody', 'race', access({ gamesEnabled: false }), {}, true],
  ['fun games off', 'race', access(), { isBlocked: (kind: string) => kind === 'fun' }, false],
  ['a game that is not offered', 'broken', access(), {}, false],
])('a win is shown with %s: %s', (_name, gameId, known, rules, isShown) =>
  expect(shownWin({ gameId }, known, { ...open, ...rules }) !== null).toBe(isShown),
)

test('what is damaged or no web address falls back', () => {
  const event = { gameId: 'race', coins: 'many', gameIcon: 'javascript:1', banner: { style: 'custom', url: 'x.png' } }
  expect(shownWin(event as never, access(), open)).toMatchObject({
    ...{ winnerName: '—', winnerAvatar: null, gameName: 'Race', gameIcon: null, coins: 0, art: null },
  })
})
