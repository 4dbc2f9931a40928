import type { AgencyMember } from '@protocol/agencies'
import { QueryObserver } from '@tanstack/react-query'
import { afterEach, expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { queryClient } from '@/core/queryClient'
import { changeMember, membersQuery } from './agencyQueries'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))

const asks: AgencyMember = {
  _id: 'deniz',
  contractType: 'free',
  contractChange: { requestedBy: 'broadcaster', to: 'approved' },
}
const bound: AgencyMember = { _id: 'deniz', contractType: 'approved', contractChange: null }

afterEach(() => queryClient.clear())

test('a wish stays answered, though an older list arrives late and the new one not at all', async () => {
  const { queryKey } = membersQuery('broadcaster')
  const shown = () => queryClient.getQueryData(queryKey)
  vi.mocked(call).mockResolvedValueOnce({ members: [asks] })
  const stop = new QueryObserver(queryClient, membersQuery('broadcaster')).subscribe(() => {})
  await vi.waitFor(() => expect(shown()).toEqual([asks]))

  let arrive = (_answer: unknown) => {}
  vi.mocked(call).mockReturnValueOnce(
    new Promise((resolve) => {
      arrive = resolve
    }),
  )
  const old = queryClient.refetchQueries({ queryKey })
  vi.mocked(call).mockRejectedValueOnce(new Error('offline'))
  changeMember('deniz', { contractType: 'approved', contractChange: null })
  expect(shown()).toEqual([bound])
  arrive({ members: [asks] })
  await old
  await vi.waitFor(() => expect(queryClient.getQueryState(queryKey)?.status).toBe('error'))
  expect(shown()).toEqual([bound])
  stop()
})
