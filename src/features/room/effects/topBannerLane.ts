import { logger } from '@/core/faults/logger'

/** Whose banners come first. Nobody's are interrupted for them. */
export const LANE_PRIORITY = {
  gift: 0,
  gameWin: 0,
  luckyPouch: 1,
  rocketWorld: 1,
  cpEnter: 1,
  guardianFormed: 1,
} as const

/** Whoever still holds the lane then has forgotten to give it back. */
const LANE_MS = 15_000

/** One turn of a source. */
export type LaneToken = { endsAt: number }

let holder: LaneToken | null = null
/** In the order they came. */
let waiting: readonly { priority: number; begin(token: LaneToken): void }[] = []
let watchdog: ReturnType<typeof setTimeout> | undefined

/** The top of the room has place for one banner at a time: its sources take turns. */
export const topBannerLane = {
  /** Waits for a turn. */
  acquire: (priority: number): Promise<LaneToken> =>
    new Promise((begin) => {
      waiting = [...waiting, { priority, begin }]
      if (!holder) beginNext()
    }),
  /** Ends a turn. One that has already ended changes nothing. */
  release(token: LaneToken | null): void {
    if (token && token === holder) beginNext()
  },
}

function beginNext() {
  clearTimeout(watchdog)
  const next = [...waiting].sort((a, b) => b.priority - a.priority)[0]
  if (!next) {
    holder = null
    return
  }
  const token = { endsAt: performance.now() + LANE_MS }
  holder = token
  waiting = waiting.filter((other) => other !== next)
  watchdog = setTimeout(() => {
    logger.warn('[topBannerLane] holder timed out, forcing release')
    topBannerLane.release(token)
  }, LANE_MS)
  next.begin(token)
}
