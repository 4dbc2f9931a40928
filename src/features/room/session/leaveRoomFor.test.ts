/*
 * Checks when leaveRoomFor marks a page with _fromRoom, using the real visit store and a fake
 * navigation that remembers the page last opened.
 */
import { expect, test, vi } from 'vitest'
import { leaveRoomFor } from './leaveRoomFor'
import { dropVisit, enterRoom, useRoomVisit } from './roomVisit'

/**
 * Hoisted because vi.mock runs before the imports, and its factory needs this object.
 */
const navigation = vi.hoisted(() => ({ page: {} as { name?: string; params?: object } }))
vi.mock('@/core/navigation', () => ({
  navigationRef: { isReady: () => true, getCurrentRoute: () => navigation.page },
  go: (name: string, params?: object) => Object.assign(navigation, { page: { name, params } }),
}))

test('a second tap keeps the way back to the room', async () => {
  await enterRoom('A')
  leaveRoomFor('UserProfile', { userId: 'can' })
  expect(useRoomVisit.getState().isMinimized).toBe(true)
  // The room is a bubble by now, so the mark can only come from the page already open.
  leaveRoomFor('UserProfile', { userId: 'can' })
  expect(navigation.page.params).toEqual({ userId: 'can', _fromRoom: true })

  leaveRoomFor('UserProfile', { userId: 'ayse' })
  expect(navigation.page.params).toEqual({ userId: 'ayse' })

  dropVisit()
  leaveRoomFor('Mall')
  expect(navigation.page).toEqual({ name: 'Mall', params: undefined })
})
