import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** Lets a mouse drag a row sideways, as a finger does. Its wheel stays with the page. */
export type UseMouseScroll = (row: RefObject<ScrollView | null>) => void
