import type { GameConfigEntry } from '@protocol/games'

export type SampleGame = GameConfigEntry & { gameId: string; label: string }

const game = (gameId: string, label: string, emoji: string, more: GameConfigEntry): SampleGame => ({
  gameId,
  label,
  thumbnail: `/art/emoji/${emoji}.webp`,
  url: `https://games.example.com/${gameId}`,
  ...more,
})

/** Two for grown-ups, one for everybody, and one that is played inside rooms. */
export const sampleGames: readonly [SampleGame, ...SampleGame[]] = [
  game('fruit-slots', 'Fruit Slots', '1f352', { category: 'casino', order: 1, hasNew: true }),
  game('lucky-wheel', 'Lucky Wheel', '1f3b0', { category: 'casino', order: 2 }),
  game('bubble-pop', 'Bubble Pop', '1f388', { category: 'fun', order: 3 }),
  game('ludo', 'Ludo', '1f3b2', { category: 'fun', order: 4, url: 'https://games.example.com/ludo?yvRoom=1' }),
]
