import { expect, test } from 'vitest'
import { type NetMode, netMode } from './netMode'

const well = { isOffline: false, isRejoining: false, isVoiceConnected: true, quality: 'excellent' }

test.each<[Partial<typeof well>, NetMode]>([
  [{}, 'excellent'],
  [{ quality: 'poor' }, 'poor'],
  [{ quality: 'unknown' }, 'good'],
  [{ quality: 'lost' }, 'reconnecting'],
  [{ isVoiceConnected: false, quality: 'lost' }, 'connecting'],
  [{ isVoiceConnected: false, isRejoining: true }, 'reconnecting'],
  [{ isOffline: true }, 'reconnecting'],
])('%o reads as %s', (change, mode) => {
  expect(netMode({ ...well, ...change })).toBe(mode)
})
