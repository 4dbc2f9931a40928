import type { UserRow } from '@protocol/users'
import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { searchUsers } from '@/features/people/usersApi'
import { useAlertStore } from '@/ui/sheets/alertStore'
import { useSearch } from './useSearch'

vi.mock('@/features/people/usersApi')

let search!: ReturnType<typeof useSearch>
function Page() {
  search = useSearch()
  return null
}

test('whoever clears the field and begins the same search anew hears nothing of a first one that fails', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  await act(async () => void create(<Page />))

  let fail = () => {}
  vi.mocked(searchUsers)
    .mockReturnValueOnce(new Promise((_resolve, reject) => (fail = () => reject(new Error('Too late')))))
    .mockReturnValueOnce(new Promise((resolve) => setTimeout(() => resolve([{ _id: 'can' } as UserRow]), 20)))
  await act(async () => {
    search.search('can', 'users')
    search.clear()
    const second = search.search('can', 'users')
    fail()
    await second
  })
  expect(search).toMatchObject({ phase: 'done', users: [{ _id: 'can' }] })
  expect(useAlertStore.getState().phase).toBe('hidden')
})
