import { type Codec, definePreference, oneOf, usePreference } from '@/core/preferences'

/** Only the other word turns it: what is stored may come from an earlier version. */
const onUnlessOff: Codec<boolean> = { read: (text) => text !== 'false', write: String }
const offUnlessOn: Codec<boolean> = { read: (text) => text === 'true', write: String }

/** What somebody likes in rooms. Belongs to the device: it outlives rooms, accounts and restarts. */
export const roomSettings = {
  /** Of the microphone's noise suppression: 0 off, 1 on, 2 strong. */
  noiseLevel: definePreference<number>('liveroom:noiseLevel', 1, {
    read: (text) => Number(text) || 0,
    write: String,
    older: { key: 'liveroom:noiseCancellation', read: (text) => (text === 'false' ? 0 : 1) },
  }),
  entryAnim: definePreference('liveroom:entryAnimation', true, onUnlessOff),
  giftAnim: definePreference('liveroom:giftAnimation', true, onUnlessOff),
  effectSound: definePreference('liveroom:effectSound', true, onUnlessOff),
  giftBanner: definePreference('liveroom:giftBanner', true, onUnlessOff),
  rocketBlastAnimation: definePreference('liveroom:rocketAnim', true, onUnlessOff),
  rocketSound: definePreference('liveroom:rocketSound', true, onUnlessOff),
  /** No frames, no moving pictures. */
  lightMode: definePreference('liveroom:lightMode', false, offUnlessOn),
  /** The room's sound runs like a phone call. */
  phoneMode: definePreference('liveroom:phoneMode', false, offUnlessOn),
  /** '' without a choice of their own. */
  aiEcho: definePreference<'on' | 'off' | ''>('liveroom:aiEchoChoice', '', {
    ...oneOf('on', 'off', ''),
    older: { key: 'liveroom:aiEcho', read: (text) => (text === 'true' ? 'on' : '') },
  }),
}

export const useLightMode = (): boolean => usePreference(roomSettings.lightMode)[0]
