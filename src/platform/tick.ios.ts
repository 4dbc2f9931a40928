import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics'

/** A short one that fingers feel. An iPhone's vibration would last half a second, whatever its length. */
export const tick = (): void => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {})
