import { definePreference } from '@/core/preferences'

/** Undefined for what is no number. */
export const readVolume = (text: string): number | undefined =>
  text.trim() && Number.isFinite(Number(text)) ? Math.min(100, Math.max(0, Number(text))) : undefined

/** How loud this device plays the videos of rooms, 0 to 100. */
export const videoVolume = definePreference('yt:volume', 100, { read: readVolume, write: String })
