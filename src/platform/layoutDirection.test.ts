import { I18nManager } from 'react-native'
import { beforeEach, expect, test, vi } from 'vitest'
import { applyRTLForLanguage } from './layoutDirection'

vi.mock('react-native', () => ({
  I18nManager: { getConstants: vi.fn(), allowRTL: vi.fn(), forceRTL: vi.fn() },
  NativeModules: {},
}))
const { getConstants, allowRTL, forceRTL } = vi.mocked(I18nManager)
beforeEach(() => {
  vi.clearAllMocks()
})

const startFrom = (side: 'left' | 'right') =>
  getConstants.mockReturnValue({ isRTL: side === 'right', doLeftAndRightSwapInRTL: true })

test('no language turns a layout from the left, Arabic included', () => {
  startFrom('left')
  expect(applyRTLForLanguage('ar')).toEqual({ changed: false })
  expect(forceRTL).not.toHaveBeenCalled()
})

test('a layout from the right is turned at the next start, if the phone takes it', () => {
  startFrom('right')
  expect(applyRTLForLanguage('ar')).toEqual({ changed: true })
  expect([allowRTL.mock.calls, forceRTL.mock.calls]).toEqual([[[false]], [[false]]])

  forceRTL.mockImplementationOnce(() => {
    throw new Error('refused')
  })
  expect(applyRTLForLanguage('en')).toEqual({ changed: false })
})
