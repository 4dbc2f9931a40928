import { expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { type InvitationKind, invitationKinds } from './invitationKinds'

vi.mock('@/core/calls/call', () => ({ call: vi.fn(async () => ({ user: { _id: 'can' } })) }))

test.each<[InvitationKind, refusesBroadcasters: boolean, search: string, send: string, body: object]>([
  ['broadcaster', true, 'agency-owner/search-user', 'agency-owner/invite-broadcaster', { userId: 'can' }],
  [
    'assistant',
    false,
    'agency-owner/search-user',
    'agency-owner/invite-assistant',
    { userId: 'can', commissionShare: 50 },
  ],
  ['recruit', true, 'agency-assistant/search-user', 'agency-assistant/invite-broadcaster', { userId: 'can' }],
])('a %s is found and invited by the right calls', async (kind, refusesBroadcasters, search, send, body) => {
  const invitation = invitationKinds[kind]
  expect(invitation.refusesBroadcasters).toBe(refusesBroadcasters)
  expect(await invitation.search(' 1000002 ')).toEqual({ _id: 'can' })
  await invitation.send('can', 50)
  expect(vi.mocked(call).mock.lastCall?.slice(0, 3)).toEqual([`POST /${send}`, {}, body])
  expect(vi.mocked(call).mock.calls.at(-2)?.slice(0, 2)).toEqual([`GET /${search}`, { q: '1000002' }])
})
