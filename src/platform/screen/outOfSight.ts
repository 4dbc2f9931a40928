import type { ViewStyle } from 'react-native'

/** The style of what is covered as a whole, and comes back as it was. Android asks hidden views too whether a touch is theirs. */
export const outOfSight: ViewStyle = { display: 'none', pointerEvents: 'none' }
