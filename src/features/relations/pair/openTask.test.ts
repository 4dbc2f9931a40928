import { expect, test, vi } from 'vitest'
import { navigationRef } from '@/core/pages/navigation'
import type { Person } from '@/features/people/toPerson'
import { openTask } from './openTask'

test('a task in the chat leads back to the one below, and from there into the room that a page in between came from', () => {
  const routes = [
    { name: 'MainTabs' },
    { name: 'ChatDetail', params: { userId: 'can' } },
    { name: 'UserProfile', params: { userId: 'can', _fromRoom: 3 } },
    { name: 'Relationship', params: { userId: 'can' } },
  ]
  vi.spyOn(navigationRef, 'isReady').mockReturnValue(true)
  vi.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes } as never)
  const dispatch = vi.spyOn(navigationRef, 'dispatch').mockReturnValue()
  openTask('message', { id: 'can' } as Person)
  const payload = { name: 'ChatDetail', params: { _fromRoom: 3 }, pop: true }
  expect(dispatch.mock.calls).toMatchObject([[{ payload }]])
})
