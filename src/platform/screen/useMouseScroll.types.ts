import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/**
 * Lets a mouse drag a row sideways, as a finger does. Its wheel stays with the page.
 * Rows whose items can be dragged say whether one `isHeld`: then neither mouse nor finger scrolls.
 */
export type UseMouseScroll = (row: RefObject<Pick<ScrollView, 'getScrollableNode'> | null>, isHeld?: boolean) => void
