import { expect, test } from 'vitest'
import { aiEcho } from './aiEcho'

test.each([
  [null, 'aec3', false, false],
  [null, 'ai', true, true],
  // The switch shows on, but the phone decides by itself.
  [null, 'hybrid', true, false],
  [true, 'hybrid', true, true],
  [true, 'aec3', true, true],
  [false, 'ai', false, false],
] as const)('choice %s, service %s: on %s, preferred %s', (choice, serverMode, isOn, isPreferred) => {
  expect(aiEcho({ choice, serverMode, isBlocked: false })).toEqual({ isOn, isPreferred })
  expect(aiEcho({ choice, serverMode, isBlocked: true })).toEqual({ isOn: false, isPreferred: false })
})
