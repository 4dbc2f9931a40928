import { definePreference, oneOrZero } from '@/core/preferences'

/** Of the games' own sounds and shakes. They belong to the device. */
export const ludoSettings = {
  sound: definePreference('ludo:soundOn', true, oneOrZero),
  vibration: definePreference('ludo:shockOn', true, oneOrZero),
}
