/*
 * Runs gamesForPlayer and readGames on small configurations to pin down which games somebody
 * finds, and in what order. The cases of the table change single fields of `host`, who may see
 * everything, so the ids that go missing show the rule at work.
 */
import type { GameConfigEntry } from '@protocol/games'
import { expect, test, vi } from 'vitest'
import { gamesForPlayer } from './gamesForPlayer'
import { readGames } from './readGames'

// readAddress works out its origin once, while it loads, so the setting has to be replaced before
// that; vi.mock is hoisted above the imports.
vi.mock('@/core/config', () => ({ GAMES_ORIGIN: 'https://games.example' }))

/**
 * Without a category it is a casino game. Order 1 puts it behind race and quiz, which have no
 * order and count as 0.
 */
const slots = { gameId: 'slots', url: 'https://games.example/slots', icon: 'fish', order: 1 }
const race = { gameId: 'race', url: 'https://games.example/race?yvRoom=1', icon: 'fish', category: 'fun' }
const quiz = { gameId: 'quiz', url: 'https://games.example/quiz', thumbnail: 'https://a.b/c.webp', category: 'fun' }
/**
 * Has no `order`, so `sortOrder` counts and puts it last, though it is listed first.
 */
const ludo = { gameId: 'ludo106', url: 'native:ludo106?yvRoom=1', icon: 'fish', sortOrder: 2 }
const all = [ludo, slots, race, quiz]

/**
 * Level 5 just reaches the default for casino games, and it is the higher of the two levels that
 * counts.
 */
const host = {
  player: { levelInfo: { wealthLevel: 4, charmingLevel: 5 } },
  isInCharge: true,
  isOwnOnly: false,
  unlockLevel: undefined,
  isBlocked: () => false,
}

// In the last case no entry has a url, so nothing is offered and the built-in games step in, cut
// down to the ids that the configuration names. An empty list names none, which is why it gives an
// empty menu.
test.each<[string, unknown, object, string[]]>([
  ['who may open games for all, in order', all, {}, ['race', 'quiz', 'slots', 'ludo106']],
  ['a listener', all, { isInCharge: false }, ['quiz', 'slots']],
  ['level 4', all, { player: { levelInfo: { wealthLevel: 4 } } }, ['race', 'quiz']],
  ['level 0, which does', all, { player: null, unlockLevel: 0 }, ['race', 'quiz', 'slots', 'ludo106']],
  ['somebody forbidden', all, { player: { ...host.player, gamesEnabled: false } }, ['race', 'quiz']],
  ['fun games off', all, { isBlocked: (kind: string) => kind === 'fun' }, ['slots', 'ludo106']],
  ['an iPhone under review', all, { isOwnOnly: true }, ['ludo106']],
  ['no games at all', [], {}, []],
  ['games null', null, {}, []],
  ['only names of known games', [{ gameId: 'greedydog' }, { gameId: 'pinup' }, null], {}, ['greedydog', 'pinup']],
])('the menu has games for %s', (_name, games, viewer, ids) => {
  const shown = gamesForPlayer({ games: games as GameConfigEntry[] }, { ...host, ...viewer })
  expect(shown.map(({ id }) => id)).toEqual(ids)
})

test('without an answer, the games that every version knows are there', () => {
  const [first] = gamesForPlayer(undefined, host)
  expect(first).toMatchObject({ label: 'GreedyDog', url: 'https://games.example/games/greedydog/index.html' })
})

test('colours, pictures and names that are none fall back', () => {
  // The empty label gives way to `name`, and an order that is text counts as 0.
  const entry = { gameId: 7, name: 'Seven', label: '', color: '#abc', thumbnail: 'javascript:1', order: '1' }
  expect(readGames({ games: [entry as never] })).toMatchObject([
    { id: '7', label: 'Seven', color: null, picture: null, order: 0, kind: 'casino' },
  ])
})
