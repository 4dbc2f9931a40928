/** A date as text, or milliseconds. */
type Time = string | number

export type WeeklyStarGift = { giftId: string; imageUrl?: string; stars: number; coinPrice?: number }

/** What the places `from` to `to` win. */
export type WeeklyStarTier = {
  from: number
  to: number
  usd?: number
  coins?: number
  vipLevel?: number
  vipDays?: number
  /** Each of the side's things, for so many days. */
  itemDays?: number
  /** More, from so many points on. */
  upgrades?: { minValue: number; usd?: number; coins?: number }[] | null
}

export type StarSide = 'charm' | 'rich'
export type StarPool = 'super' | 'rising'

/** This week's contest, and the gifts that count for it. */
export type WeeklyStar = {
  enabled?: boolean
  serverNow?: number
  endsAt?: Time
  gifts?: WeeklyStarGift[]
  lastWeek?: { gifts?: WeeklyStarGift[]; settled?: boolean } | null
  /** Newcomers have a ranking of their own, unless this is false. */
  risingEnabled?: boolean
  newUserDays?: number
  rewards?: Partial<Record<StarSide, Partial<Record<StarPool, WeeklyStarTier[]>>>> | null
  rewardItems?: Partial<Record<StarSide, { name: string; imageUrl?: string }[]>> | null
}

export type WeeklyStarRow = { userId?: string; nick?: string; avatar?: string | null; count?: number; rank?: number }

export type WeeklyStarRanking = {
  items?: WeeklyStarRow[] | null
  /** Without a rank one isn't placed. */
  me?: { rank?: number; count?: number } | null
}

export type BoardCategory = 'coins' | 'diamonds' | 'rooms' | 'intimacy'
export type BoardPeriod = 'daily' | 'weekly' | 'monthly'

/** Servers leave out what they don't know, and send some numbers as texts. */
export type BoardRecord = Record<string, unknown>

export type RankingRoutes = {
  'GET /weekly-star/current': { data: WeeklyStar | undefined }
  'GET /weekly-star/entrance': { data: { enabled?: boolean; rank?: number } | undefined }
  'GET /weekly-star/ranking': {
    query: { which: 'current' | 'last'; gift: string; side: StarSide; pool: StarPool }
    data: WeeklyStarRanking | undefined
  }
  'GET /leaderboard': {
    query: { category: BoardCategory; period: BoardPeriod }
    data: { top?: BoardRecord[]; me?: BoardRecord | null } | undefined
  }
}
