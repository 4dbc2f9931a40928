import { expect, test } from '@jest/globals'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { openApp, see, signIn } from './phone'

test('the tabs below a page take no touches until it has gone', async () => {
  await openApp()
  await signIn('ayse')
  await see('Hot Rooms')
  const { go, navigationRef } = require('@/core/pages/navigation')
  await act(async () => go('Search'))
  // As after a swipe back, when they already show.
  await act(async () => void fireEvent.press(screen.getByLabelText('Feed', { includeHiddenElements: true })))
  expect(navigationRef.getCurrentRoute().name).toBe('Search')
  await act(async () => navigationRef.goBack())
  await act(async () => void fireEvent.press(screen.getByLabelText('Feed')))
  expect(navigationRef.getCurrentRoute().name).toBe('Feed')
})
