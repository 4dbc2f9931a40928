import type { ViewStyle } from 'react-native'

/**
 * iPhones take apart what isn't displayed, and give its views to other pages. Web pages would begin anew, and gestures
 * move something else.
 */
export const outOfSight: ViewStyle = { opacity: 0, pointerEvents: 'none' }
