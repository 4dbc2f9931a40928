import type { EnsureBackgroundAllowed } from './batteryOptimization.types'

/** Only Android restricts apps to save the battery. */
export const ensureBackgroundAllowed: EnsureBackgroundAllowed = async () => {}
