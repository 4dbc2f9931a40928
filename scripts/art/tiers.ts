import type { Material } from './style'

/** What the art of a guardian's tier is made of, wherever it shows: each has more of it than the one before. */
export type Tier = {
  metal: Material
  gem: Material
  /** In each of its two wings. */
  feathers: number
  stones: number
  crownTips?: number
  /** In place of its metal where that would get lost on its own ground. */
  onGround?: Material
  /** Behind white letters, from the upper edge to the lower. */
  ground: readonly [string, string, string]
  /** Falls on the ground. */
  light: string
}

export const tiers = {
  silver: {
    metal: 'silver',
    gem: 'cyan',
    feathers: 0,
    stones: 0,
    ground: ['#6284cf', '#334b8c', '#182449'],
    light: '#8fb2ff',
  },
  gold: {
    metal: 'gold',
    gem: 'ruby',
    feathers: 3,
    stones: 2,
    ground: ['#d08a10', '#84480a', '#3a1a02'],
    light: '#ffc24a',
  },
  platinum: {
    metal: 'apricot',
    gem: 'cyan',
    feathers: 4,
    stones: 2,
    ground: ['#e8764f', '#a03a3a', '#451420'],
    light: '#ffa47c',
  },
  diamond: {
    metal: 'cyan',
    gem: 'violet',
    feathers: 5,
    stones: 4,
    ground: ['#0f7fb4', '#0c437e', '#081b45'],
    light: '#63e0ff',
  },
  glory: {
    metal: 'magenta',
    gem: 'gold',
    feathers: 6,
    stones: 4,
    crownTips: 3,
    ground: ['#c42a86', '#701a72', '#2c0a3e'],
    light: '#ff7cc4',
  },
  supreme: {
    metal: 'ruby',
    gem: 'gold',
    onGround: 'gold',
    feathers: 7,
    stones: 6,
    crownTips: 5,
    ground: ['#c9141c', '#6c0616', '#25020c'],
    light: '#ff5a3c',
  },
} as const satisfies Record<string, Tier>

export type TierName = keyof typeof tiers
export const tierNames = Object.keys(tiers) as TierName[]
