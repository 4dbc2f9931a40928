import { Vibration } from 'react-native'

/** A short one that fingers feel. Not every device can. */
export const tick = (ms = 10): void => Vibration.vibrate(ms)
