import type { StaffUserRequest } from '@protocol/accountRequests'
import { GUARDIAN_OP } from '@protocol/guardians'
import { expect, test } from 'vitest'
import { writeIdToken } from '../auth/idTokens'
import { idOf } from '../people/samplePeople'
import { enterRoom, signIn, startForTwo, startWithRoom, type Visitor } from '../room/visitor'

const openOf = async (visitor: Visitor) => (await visitor.send('GET', '/auth/requests/active')).data
const ask = (visitor: Visitor, body: object = { email: '', reason: 'Yeter' }) =>
  visitor.send('POST', '/auth/requests/account-delete', body)
/** What Can waits for. */
const waitingFor = async (staff: Visitor): Promise<StaffUserRequest[]> => {
  const { requests } = (await staff.send('GET', '/admin/user-requests?page=1&limit=20&status=pending')).data
  return requests.filter(({ user }: StaffUserRequest) => user?.username === 'Can')
}
const decideOn = (staff: Visitor, id: string, action: 'approve' | 'reject') =>
  staff.send('POST', `/admin/user-requests/${id}/${action}`, {})
const decideFirst = async (staff: Visitor, action: 'approve' | 'reject') =>
  decideOn(staff, (await waitingFor(staff))[0]?._id ?? '', action)

test('each step of a request has its turn, and the staff decide once', async () => {
  const { server, ayse, can } = await startForTwo()
  const [mert, elif] = await Promise.all([signIn(server.address, 'mert'), signIn(server.address, 'elif')])

  expect((await ask(can, { email: '', reason: ' ' })).error).toBe('VALIDATION_ERROR')
  expect((await ask(can)).error).toBeUndefined()
  expect((await ask(can)).error).toBe('REQUEST_EXISTS')
  const { requestId } = (await openOf(can)).delete
  const cancel = () => can.send('POST', `/auth/requests/${requestId}/cancel`)
  const withdraw = (visitor: Visitor) => visitor.send('DELETE', `/auth/requests/${requestId}`)

  const early = await Promise.all([cancel(), withdraw(ayse), decideOn(elif, requestId, 'approve')])
  expect(early.map(({ error }) => error)).toEqual(['NOT_APPROVED', 'REQUEST_NOT_FOUND', 'NO_PERMISSION'])

  await can.send('POST', '/auth/requests/data-export', { email: 'can@example.com', reason: 'I want my data' })
  expect(await waitingFor(mert)).toMatchObject([
    { type: 'account_delete', user: { username: 'Can' }, details: 'Yeter' },
    { type: 'data_export', details: 'I want my data · can@example.com' },
  ])

  await decideFirst(mert, 'approve')
  expect((await decideOn(mert, requestId, 'reject')).error).toBe('ALREADY_DECIDED')
  expect((await withdraw(can)).error).toBe('ALREADY_DECIDED')
  expect((await openOf(can)).delete).toMatchObject({ status: 'approved', daysLeft: 7 })

  await cancel()
  expect((await waitingFor(mert))[0]).toMatchObject({ type: 'cancel_account_delete', user: { username: 'Can' } })
  await decideFirst(mert, 'reject')
  expect((await openOf(can)).delete).toMatchObject({ status: 'cancel_rejected', daysLeft: 7 })
  await cancel()
  await decideFirst(mert, 'approve')
  expect(await openOf(can)).toMatchObject({ delete: null, export: { status: 'pending_admin' } })
  await server.stop()
})

test('on its day a deletion leaves an empty record, and frees what was theirs', async () => {
  const { server, ayse, can, roomId } = await startWithRoom('Oda', 8)
  const emre = await signIn(server.address, 'emre')
  const ownId: string = (await can.send('GET', '/voice/rooms/me/active')).data.room._id
  /** What others still find of him. */
  const left = async () => {
    const [{ album }, { couples }, { notifications }] = await Promise.all(
      [`/auth/profile/album/${can.id}`, `/relationships/${ayse.id}`, '/notifications?page=1&limit=100'].map(
        async (path) => (await ayse.send('GET', path)).data,
      ),
    )
    const { error } = await ayse.join(ownId)
    return [album.length > 0, ...[couples, notifications].map((list) => JSON.stringify(list).includes(can.id)), error]
  }
  const { socket } = await enterRoom(can, roomId)
  const shown = async () => (await ayse.send('GET', `/users/${can.id}`)).data.user
  const { press } = server.control

  await ask(can)
  const { requestId } = (await openOf(can)).delete
  await decideFirst(emre, 'approve')
  await can.send('POST', `/auth/requests/${requestId}/cancel`)
  await press('Days until the deletion', { person: 'can', days: 0 })
  await new Promise((resolve) => setTimeout(resolve, 50))
  // Nobody has said yet whether he may stay.
  expect(await shown()).toMatchObject({ username: 'Can' })

  expect(await left()).toEqual([true, true, true, 'ROOM_CLOSED'])
  await decideFirst(emre, 'reject')
  await expect.poll(shown).toMatchObject({ username: 'Deleted User', fullName: 'Deleted User', isOnline: false })
  expect((await shown()).profilePicture).toBeUndefined()
  expect(await left()).toEqual([false, false, false, 'ROOM_NOT_FOUND'])
  expect((await can.send('GET', '/auth/requests/active')).status).toBe(401)
  await expect.poll(() => socket.active).toBe(false)

  // Coins for nobody would be gone.
  const gift = { giftId: idOf('gift Rose'), quantity: 1, recipientId: can.id, context: 'chat' }
  expect((await ayse.send('POST', '/mall/gifts/send', gift)).error).toBe('USER_NOT_FOUND')
  const token = { op: GUARDIAN_OP.APPLY, guardianUid: can.id, relateType: 3, giftId: 0 }
  expect((await ayse.send('POST', '/guardian/relation-op', token)).error).toBe('USER_NOT_FOUND')
  const selin = await signIn(server.address, 'selin')
  const sale = { recipientId: can.id, coins: 100, pin: '482913' }
  expect((await selin.send('POST', '/coindealer/transfer', sale)).error).toBe('USER_NOT_FOUND')

  const details = { username: 'Can', fullName: 'Can', email: 'can@example.com', password: 'Yuvo1234' }
  const { data } = await ayse.send('POST', '/auth/register', { ...details, deviceId: 'new' })
  expect(data.user._id).not.toBe(can.id)
  await server.stop()
})

test('a Google account belongs to one person, and a person has one', async () => {
  const { server, ayse, can } = await startForTwo()
  const link = (visitor: Visitor, name: string) => {
    const claims = { sub: `google-${name}`, email: `${name}@example.com` }
    return visitor.send('POST', '/auth/link-google', { idToken: writeIdToken(claims) })
  }
  expect((await link(ayse, 'lale')).error).toBe('GOOGLE_ACCOUNT_TAKEN')
  expect((await link(ayse, 'asya')).data.user.email).toBe('ayse@example.com')
  expect((await link(ayse, 'berk')).error).toBe('ALREADY_LINKED')
  expect((await link(can, 'asya')).error).toBe('GOOGLE_ACCOUNT_TAKEN')

  const { tokens } = (await link(can, 'berk')).data
  const me = await fetch(`${server.address}api/v1/auth/me`, {
    headers: { Authorization: `Bearer ${tokens.accessToken}` },
  })
  expect([me.status, (await can.send('GET', '/auth/me')).status]).toEqual([200, 200])
  await server.stop()
})
