import { cubicBezier } from 'react-native-reanimated'

/** Both are exactly quadratic. */
export const easeOut = cubicBezier(1 / 3, 2 / 3, 2 / 3, 1)
export const easeIn = cubicBezier(1 / 3, 0, 2 / 3, 1 / 3)
