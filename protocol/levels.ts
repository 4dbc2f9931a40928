export type LevelTrack = 'wealth' | 'annualWealth' | 'charming'

/** Something that belongs to whoever has reached its level. */
export type LevelReward = {
  _id: string
  type: 'car' | 'frame' | 'colorId'
  name: string
  level: number
  imageUrl: string
}

export type LevelRoutes = {
  'GET /level/rewards': {
    query: { track: LevelTrack }
    /** A list of levels. Services of different ages put it under different names. */
    data: { rewards?: { isUnlocked: boolean; items: LevelReward[] }[] }
  }
}
