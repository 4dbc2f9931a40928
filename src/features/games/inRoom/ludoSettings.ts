import { definePreference } from '@/core/preferences'

const digits = { read: (text: string) => text === '1', write: (isOn: boolean) => (isOn ? '1' : '0') }

/** Of the games' own sounds and shakes. They belong to the device. */
export const ludoSettings = {
  sound: definePreference('ludo:soundOn', true, digits),
  vibration: definePreference('ludo:shockOn', true, digits),
}
