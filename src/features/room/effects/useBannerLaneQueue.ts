import { GAP_MS, type Gate, type QueueOptions, useShowQueue } from './showQueue'
import { type LaneToken, topBannerLane } from './topBannerLane'

type BannerQueueOptions<Item> = Pick<QueueOptions<Item>, 'cap' | 'keepsNewest' | 'isOver'> & {
  /** How long a banner stands there before it begins to fade out. */
  shownMs(item: Item): number
}

/** Banners for the top of the room. They wait for those of others there, and for each other. */
export const useBannerLaneQueue = <Item extends object>(
  priority: number,
  active: boolean,
  { shownMs, ...limits }: BannerQueueOptions<Item>,
) => useShowQueue<Item>(active, { ...limits, gate: laneGate(priority, shownMs) })

/** Lets banners show while their source has its turn in the lane. */
export function laneGate<Item>(priority: number, shownMs: (item: Item) => number): Gate<Item> {
  let run = 0
  let token: LaneToken | null = null

  function giveBack() {
    topBannerLane.release(token)
    token = null
  }

  return {
    async enter(show) {
      if (!token) {
        const asking = run
        const granted = await topBannerLane.acquire(priority)
        // The source has stopped meanwhile. What it shows by now has asked for itself.
        if (asking !== run) return topBannerLane.release(granted)
        token = granted
      }
      show()
    },
    leave(next) {
      // The lane is taken away from whoever keeps it too long, also in the middle of a banner.
      const isLastOne = !next || !token || performance.now() + GAP_MS + shownMs(next) > token.endsAt
      if (isLastOne) giveBack()
    },
    close() {
      run += 1
      giveBack()
    },
  }
}
