import type { RefObject } from 'react'
import type { View } from 'react-native'

/** Whether a part of an item is before somebody's eyes, and didn't just fly by. */
export type UseInView = (itemId: string, part: RefObject<View | null>) => boolean

/** Whoever scrolls quickly needs nothing of what passes. */
export const STAY_MS = 150
