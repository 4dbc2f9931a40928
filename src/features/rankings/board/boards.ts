/*
 * Holds the fixed lists that the page, its background and its queries share: the categories with
 * icon and colour, and the periods.
 */
import type { BoardCategory, BoardPeriod } from '@protocol/rankings'
import type { IconName } from '@/ui/Icon'
import { palette } from '@/ui/theme'

/** What people are ranked by, in the order of the tabs. */
export const categories = {
  coins: { icon: 'cash', color: palette.gold.base },
  diamonds: { icon: 'diamond', color: palette.cyan.base },
  rooms: { icon: 'mic', color: '#a855f7' },
  intimacy: { icon: 'heart', color: palette.magenta.base },
} as const satisfies Record<BoardCategory, { icon: IconName; color: string }>

/**
 * String keys come in the order they are written, which makes that the order of the tabs.
 */
export const categoryKeys = Object.keys(categories) as BoardCategory[]

/**
 * From short to long: `usePeriods` takes the side of a slide and the neighbour for a swipe from
 * this order.
 */
export const periods: readonly BoardPeriod[] = ['daily', 'weekly', 'monthly']
