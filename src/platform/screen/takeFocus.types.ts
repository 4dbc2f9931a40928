import type { TextInput, View } from 'react-native'

/**
 * Keyboard and screen readers go on there. Whoever is typing keeps theirs, and in browsers whoever is busy with anything
 * else that is within reach.
 */
export type TakeFocus = (view: View | TextInput | null) => void
