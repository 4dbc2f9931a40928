export type LevelTrack = 'wealth' | 'annualWealth' | 'charming'

/** Something that belongs to whoever has reached its level. */
export type LevelReward = {
  _id: string
  type: 'car' | 'frame' | 'colorId'
  name: string
  level: number
  imageUrl: string
  animationUrl?: string
  /** It ends so many days after it was reached. Without it, never. */
  durationDays?: number
  isClaimed?: boolean
}

/** A way to earn points on a track. */
export type EarnMethod = {
  _id?: string
  action: string
  description?: string
  /** What counts how much, in words. */
  rate?: string
  icon?: string
  accentColor?: string
  value?: string
}

/** How far somebody has come on one track. Services of different ages use other names, too. */
export type LevelState = {
  level?: number
  /** Points since this level was reached, those it takes in all, and those still missing. */
  expInThisLevel?: number
  expNeededForLevel?: number
  expNeededForNext?: number
  progressPercent?: number
  colorIdUnlocked?: number[]
}

export type LevelRoutes = {
  'GET /level/me': { data: { lifetimeWealth?: LevelState; annualWealth?: LevelState; charming?: LevelState } }
  'GET /level/rewards': {
    query: { track: LevelTrack }
    /** A list of levels. Services of different ages put it under different names. */
    data: { rewards?: { isUnlocked: boolean; items: LevelReward[] }[] }
  }
  'GET /level/config': { data: { earnMethods?: Partial<Record<LevelTrack, EarnMethod[]>> } }
}
