import type { HoleFrame } from '@/ui/pictures/holeFrame'

/** `npm run art` cuts the holes of its frames by this table, so that every face sits in the middle of its own. */

/** The first place of the party ranking: 54 and 40 points wide. */
export const RANK_FRAMES = {
  big: { art: 'assets/images/party/rank_frame_big.webp', ratio: 54 / 64, cx: 0.5, cy: 39 / 64, d: 46 / 54 },
  small: { art: 'assets/images/party/rank_frame_small.webp', ratio: 40 / 48, cx: 0.5, cy: 29.25 / 48, d: 33 / 40 },
} satisfies Record<string, HoleFrame>

/** A person on one of the first three places, on every board. */
export const WS_FRAMES = {
  1: { art: 'assets/images/weekly/frame_gold.webp', ratio: 81 / 79, cx: 0.5, cy: 0.566, d: 0.451 },
  2: { art: 'assets/images/weekly/frame_silver.webp', ratio: 239 / 242, cx: 0.51, cy: 0.564, d: 0.527 },
  3: { art: 'assets/images/weekly/frame_bronze.webp', ratio: 1, cx: 0.507, cy: 0.521, d: 0.565 },
} satisfies Record<1 | 2 | 3, HoleFrame>

/** The two of a couple there: 96 points wide. */
export const INTIMACY_FRAME_HOLE = {
  1: { art: 'assets/images/cp/ic_avatar_intimacy_1.webp', ratio: 1, cx: 48.37 / 96, cy: 51.69 / 96, d: 0.56 },
  2: { art: 'assets/images/cp/ic_avatar_intimacy_2.webp', ratio: 1, cx: 47.68 / 96, cy: 51.28 / 96, d: 0.541 },
  3: { art: 'assets/images/cp/ic_avatar_intimacy_3.webp', ratio: 1, cx: 46.61 / 96, cy: 51.51 / 96, d: 0.56 },
} satisfies Record<1 | 2 | 3, HoleFrame>
