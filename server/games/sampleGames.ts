import type { GameConfigEntry } from '@protocol/games'

export type SampleGame = GameConfigEntry & { gameId: string; label: string }

const game = (gameId: string, label: string, more: GameConfigEntry): SampleGame => ({
  gameId,
  label,
  thumbnail: `/art/game/${gameId}.webp`,
  url: `/games/${gameId}/`,
  ...more,
})

/** For oneself and for coins, in the lower half of the window and as high as it needs. */
const machine = (gameId: string, label: string, more: GameConfigEntry): SampleGame =>
  game(gameId, label, { category: 'casino', url: `/games/${gameId}/?yvHalf=1&yvHalfH=116`, ...more })

export const machines: readonly [SampleGame, ...SampleGame[]] = [
  machine('fruit-slots', 'Fruit Slots', { order: 1, icon: 'fruit-cherries', color: '#e91e63', hasNew: true }),
  machine('pirate-king', 'Pirate King', { order: 2, icon: 'pirate', color: '#0ea5e9' }),
]

/** Machines first, then games for everybody in a room. The last one has no picture, and shares its place. */
export const sampleGames: readonly [SampleGame, ...SampleGame[]] = [
  ...machines,
  game('ludo106', 'Ludo', {
    category: 'casino',
    order: 3,
    icon: 'dice-multiple',
    color: '#f5a623',
    url: 'native:ludo106?yvRoom=1',
  }),
  game('newludo', 'Classic Ludo', { category: 'casino', order: 4, icon: 'dice-multiple', color: '#2fb457' }),
  game('kano', 'Kano', { category: 'fun', order: 5, icon: 'kayaking', color: '#14b8a6', url: '/games/kano/?yvRoom=1' }),
  game('kano-night', 'Kano by Night', {
    category: 'fun',
    order: 5,
    icon: 'weather-night',
    color: '#6366f1',
    thumbnail: '/art/game/nowhere.webp',
    url: '/games/kano/?yvRoom=1&scene=night',
  }),
]

/** What pages do wrong, by their place. Nobody meets them before the operator has put them among the games. */
export const faults = {
  'never ready': 'hangs',
  'without WebGL': 'flat',
  'no such page': 'gone',
  'silent when asked': 'silent',
} as const

export const failingGame = (fault: keyof typeof faults, isForRoom: boolean): SampleGame => {
  const place = faults[fault]
  const url = `/games/${place}/${isForRoom ? '?yvRoom=1' : ''}`
  return game(place, fault, { category: 'fun', order: 9, icon: 'bug', thumbnail: undefined, url })
}
