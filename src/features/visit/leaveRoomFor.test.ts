import type { NavigationAction } from '@react-navigation/native'
import { beforeEach, expect, test, vi } from 'vitest'
import { navigationRef } from '@/core/pages/navigation'
import { leaveRoomFor } from './leaveRoomFor'
import { enterRoom, exitRoomAtOnce, minimizeRoom, restoreRoom, useRoomVisit } from './roomVisit'

let page: { name: string; params?: object } | undefined
/** How the last page was opened: upon the present one, or in its place. */
let way: string
beforeEach(() => {
  vi.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  vi.spyOn(navigationRef, 'getCurrentRoute').mockImplementation(() => page as never)
  vi.spyOn(navigationRef, 'dispatch').mockImplementation((action) => {
    const { type, payload } = action as NavigationAction
    way = type
    page = payload as typeof page
  })
})

test('a second tap keeps the way back to the room, and somebody else gets a page of their own', async () => {
  await enterRoom('A')
  leaveRoomFor('ChatDetail', { userId: 'can' })
  expect(useRoomVisit.getState().isMinimized).toBe(true)
  leaveRoomFor('ChatDetail', { userId: 'can' })
  const { awayNumber } = useRoomVisit.getState()
  expect([way, page?.params]).toEqual(['NAVIGATE', { userId: 'can', _fromRoom: awayNumber }])
  leaveRoomFor('ChatDetail', { userId: 'ayse' })
  expect([way, page?.params]).toEqual(['PUSH', { userId: 'ayse' }])

  page = { name: 'FamilyProfile', params: { familyId: 'a', _fromRoom: awayNumber } }
  leaveRoomFor('FamilyProfile', { familyId: 'b' })
  expect([way, page?.params]).toEqual(['PUSH', { familyId: 'b' }])

  // Back by the bubble, and away again.
  page = { name: 'Visitors', params: { _fromRoom: awayNumber } }
  restoreRoom()
  minimizeRoom()
  leaveRoomFor('Visitors')
  expect(page).toMatchObject({ name: 'Visitors', params: undefined })

  // On the way into another room: that one would cover the page.
  enterRoom('B')
  leaveRoomFor('Visitors')
  expect(useRoomVisit.getState()).toMatchObject({ activeRoomId: 'A', nextRoom: null })

  exitRoomAtOnce()
  leaveRoomFor('Visitors')
  expect(page).toMatchObject({ name: 'Visitors', params: undefined })
})
