import { expect, test } from 'vitest'
import { isHidden } from './useIosHide'

const gate = { iosComplianceMode: false, iosLevelGateMode: true, iosUnlockLevel: 8 }

test.each<[string, Parameters<typeof isHidden>[0], number | null, boolean]>([
  ['unknown settings', undefined, 99, true],
  ['a missing switch', {}, 99, true],
  ['nothing to hide', { iosComplianceMode: false }, null, false],
  ['a level that is not known', gate, null, true],
  ['a level too low', gate, 7, true],
  ['the level', gate, 8, false],
  ['a gate without a level of its own', { ...gate, iosUnlockLevel: undefined }, 5, false],
])('%s', (_name, features, level, hidden) => expect(isHidden(features, level)).toBe(hidden))
