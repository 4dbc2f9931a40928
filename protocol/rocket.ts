export type RocketReward = {
  /** "coins"; anything else is an item. */
  kind: string
  coins?: number
  /** How long an item lasts. None: for ever. */
  days?: number
  imageUrl?: string
  /** "frame", "car", "bubble", "micwave" or "theme". */
  itemType?: string
}

export type RocketLevel = {
  /** What fills it. */
  coins: number
  /** For each of the three who gave most. */
  top3?: RocketReward[]
  /** One of these, by chance, for others in the room. */
  randomPool?: RocketReward[]
  /** On top, for whoever gave most of all. */
  mvpBonus?: RocketReward[]
}

/** The rocket of a room. Its gifts fuel it, level by level. */
export type RocketState = {
  roomId: string | number
  /** False: this room has none. */
  enabled?: boolean
  /** The one that fills now, from 1. */
  level: number
  maxLevel: number
  /** Coins so far, and coins it takes. */
  cur: number
  max: number
  /** All levels have launched; the next round begins anew. */
  completed?: boolean
  rewardsEnabled?: boolean
  /** How long a round lasts. */
  roundHours?: number
  /** When the first round of a day begins, in UTC. */
  resetHourUtc?: number
  levels?: RocketLevel[]
  /** Of this round. `at` is ISO text. */
  launched?: { level: number; at: string; coins: number }[]
}

export type RocketLaunchNews = {
  roomId: string | number
  /** Claims name it. */
  launchId?: string | null
  level: number
  hostName?: string | null
  /** Who gave most. */
  mvp?: { userId: string } | null
  top?: { userId: string }[]
  rewardsEnabled?: boolean
}

/** To everybody, wherever they are. */
export type RocketWorldNotice = {
  roomId: string | number
  level?: number | string
  launcherName?: string | null
  launcherAvatar?: string | null
  hostName?: string | null
  showBanner?: boolean
  showChat?: boolean
  /** "rocket", "treasure", or "custom" with the address of a picture. */
  banner?: { style?: string; url?: string } | null
}

export type RocketClaim = {
  /** "success"; anything else: nothing was left. */
  status?: string
  rewards?: RocketReward[] | null
  /** Rewards are off, and the app shows a sample. */
  demo?: boolean
  isMvp?: boolean
  /** Among the three who gave most, from 1. */
  rank?: number
}

/** Any field may be missing or wrong: apps check what they build on. */
export type RocketServerEvents = {
  'room:rocket_state': RocketState
  'room:rocket_launch': RocketLaunchNews
  'room:rocket_world': RocketWorldNotice
}

export type RocketRoutes = {
  'GET /voice/rooms/:roomId/rocket': { data: RocketState }
  /** A repeat gets the first answer again. */
  'POST /voice/rooms/:roomId/rocket/claim': { body: { launchId: string }; data: RocketClaim }
}
