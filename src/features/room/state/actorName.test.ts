/*
 * Checks which name a notice gives somebody, by what the event carries and what the room knows of
 * them.
 */
import { expect, test, vi } from 'vitest'
import { useRoom } from '@/features/visit/useRoom'
import { resolveActorName } from './actorName'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

test.each<[string, unknown, string]>([
  ['somebody whom all see', { user: { _id: 'can', username: 'Can' } }, 'Can'],
  ['somebody who hides, and has left', { user: { _id: 'ela', username: 'Ela' } }, 'Hidden User 48213'],
  ['somebody whose record says so', { _id: 'x', username: 'Mert', vipSettings: { isInvisible: true } }, 'Hidden User'],
  ['a mere id of somebody who hides', 'ela', 'Hidden User 48213'],
  ['nobody', undefined, 'Host'],
])('news name %s', (_case, event, name) => {
  // Only ela is known to the room. Her number is found by her id, whether the event brings a whole
  // record or the id alone.
  useRoom.setState({ hidden: [{ id: 'ela', name: 'Hidden User 48213', avatar: '' }] })
  expect(resolveActorName(event, 'Host')).toBe(name)
})
