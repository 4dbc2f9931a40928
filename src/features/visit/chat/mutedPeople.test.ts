import { expect, test, vi } from 'vitest'
import { useRoom } from '../useRoom'
import { maskSender, toLine } from './chatLines'
import { mutedPeople } from './mutedPeople'
import { messagesStore } from './roomChat'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

test('a muted person is left out under their name, and only then. Who is heard again is read from then on', async () => {
  const said = toLine({ _id: 1, message: 'Selam', user: { _id: 'deniz', username: 'Deniz' } }, [])
  const other = toLine({ _id: 2, message: 'Merhaba', user: { _id: 'ayse', username: 'Ayşe' } }, [])
  const masked = maskSender(toLine({ _id: 3, user: { _id: 'deniz' } }, []) as never, { name: 'Hidden', avatar: '' })
  useRoom.setState({ me: { id: 'can', isInvisible: false } })
  messagesStore.set([said, other, masked])

  await mutedPeople.set({ zeynep: ['ayse'], can: ['deniz'] })
  expect(messagesStore.get()).toEqual([other, masked])
  await mutedPeople.set({})
  messagesStore.set((lines) => [...lines, said])
  expect(messagesStore.get()).toEqual([other, masked, said])
  await mutedPeople.set({ can: ['deniz'] })

  // From now on they hide: their silence would tell who they are.
  useRoom.setState({ hidden: [{ id: 'deniz', name: 'Hidden User 4821', avatar: '' }] })
  messagesStore.set((lines) => [...lines, said])
  expect(messagesStore.get()).toHaveLength(3)
})
