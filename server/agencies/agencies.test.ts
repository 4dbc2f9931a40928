/*
 * Drives a running server as four visitors and checks how agency invitations, transfers and
 * contract changes are asked for, answered and settled. Every test gets a fresh server that
 * already holds open invitations and requests, and the tests rely on those. Answers go over HTTP,
 * while staff decisions and some requests come from pressing control buttons by label. The checks
 * look at error codes, which are undefined on success, and at statuses and notifications.
 */
import type { AgencyInvitation, AgencyMember, Answer } from '@protocol/agencies'
import type { AgencyTransfer } from '@protocol/creator'
import type { AppNotification } from '@protocol/notifications'
import { beforeEach, expect, test, vi } from 'vitest'
import { idOf } from '../people/samplePeople'
import { signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * The cast only satisfies the type checker: all four are undefined until beforeEach has run, so
 * nothing may read them while the module loads.
 */
let [ayse, can, zeynep, deniz] = [] as unknown as [Visitor, Visitor, Visitor, Visitor]

beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
  zeynep = await signIn(server.address, 'zeynep')
  deniz = await signIn(server.address, 'deniz')
  // Vitest runs a function returned from beforeEach as the teardown of that test, so no server
  // outlives its test.
  return () => server.stop()
})

const invitations = async (person: Visitor): Promise<AgencyInvitation[]> =>
  (await person.send('GET', '/agency/my-invitations')).data.invitations
const inbox = async (person: Visitor): Promise<AppNotification[]> =>
  (await person.send('GET', '/notifications?page=1&limit=100')).data.notifications
/**
 * Relies on the inbox listing the latest first; an empty inbox gives undefined.
 */
const newest = async (person: Visitor) => (await inbox(person))[0]?.i18nKey
const decide = (person: string, isApproved: boolean) => server.control.press('Decide as staff', { person, isApproved })

test('an invitation takes one answer, of the one it is for', async () => {
  const [toYildiz, toAy] = await invitations(ayse)
  expect(toYildiz).toMatchObject({ agency: { name: 'Yıldız Ajansı' }, inviter: { username: 'Zeynep' } })
  expect(toAy).toMatchObject({ invitationType: 'assistant', commissionShare: 50, finalStatus: 'pending_user' })
  const answer = async (who: Visitor, invitation: AgencyInvitation | undefined, body: object) =>
    (await who.send('PUT', `/agency/invitation/${invitation?._id}/respond`, body)).error

  // The refusals come first because they must leave the invitation pending: the accept that
  // succeeds further down is for the same one.
  expect(await answer(can, toYildiz, { response: 'accept', contractType: 'free' })).toBe('INVITATION_NOT_FOUND')
  // Both contracts are on offer here, so accepting without naming one is refused.
  expect(await answer(ayse, toYildiz, { response: 'accept' })).toBe('CONTRACT_TYPE_REQUIRED')
  expect(await answer(ayse, toYildiz, { response: 'perhaps' })).toBe('VALIDATION_ERROR')
  expect(await answer(ayse, toYildiz, { response: 'accept', contractType: 'free' })).toBeUndefined()
  expect(await answer(ayse, toYildiz, { response: 'reject' })).toBe('ALREADY_ANSWERED')
  expect(await answer(ayse, toAy, { response: 'accept' })).toBeUndefined()
  // An assistant is approved at once, while a broadcaster still waits for staff.
  expect(await invitations(ayse)).toMatchObject([{ finalStatus: 'pending_admin' }, { finalStatus: 'approved' }])
  await decide('ayse', true)
  expect(await invitations(ayse)).toMatchObject([{ finalStatus: 'approved' }, { finalStatus: 'approved' }])
  expect(await newest(zeynep)).toBe('broadcasterJoined')

  // Half an offer leaves nothing to choose.
  await server.control.press('Invite to an agency', { person: 'can', offer: 'half' })
  const [half] = await invitations(can)
  expect(half?.contractOffer).not.toHaveProperty('approved')
  // No contract type is sent here: with only `free` on offer the server doesn't ask for a choice.
  expect(await answer(can, half, { response: 'accept' })).toBeUndefined()
  await decide('can', false)
  expect(await invitations(can)).toMatchObject([{ userStatus: 'accepted', finalStatus: 'rejected' }])
})

test('a bound broadcaster leaves with the consent of the owner and of staff, a free one just joins', async () => {
  // Looks the id up at the time of the call and takes the first match, so after another request of
  // the same kind it finds the newer one.
  const transferOf = async (key: string) =>
    (await inbox(zeynep)).find(({ i18nKey }) => i18nKey === key)?.data?.transferId
  const answer = async (who: Visitor, path: string, response: Answer) =>
    (await who.send('POST', `/agency-owner/${path}`, { response })).error

  const leaving = `transfer/${await transferOf('broadcasterTransferRequest')}/respond`
  expect(await answer(ayse, leaving, 'accept')).toBe('TRANSFER_NOT_FOUND')
  expect(await answer(zeynep, leaving, 'accept')).toBeUndefined()
  expect(await answer(zeynep, leaving, 'accept')).toBe('ALREADY_ANSWERED')
  expect(await newest(deniz)).toBe('broadcasterTransferAccepted')
  // The owner's consent only passes the transfer on to staff; the move happens with this press.
  await decide('deniz', true)
  expect(await newest(deniz)).toBe('transferApprovedAdmin')
  expect(await newest(zeynep)).toBe('freeTransferOwnerDone')
  // What was asked of them there went with the old agency.
  expect((await deniz.send('POST', '/broadcaster/contract/respond', { response: 'accept' })).error).toBe(
    'NO_PENDING_REQUEST',
  )

  const joining = `transfers/${await transferOf('freeTransferIncoming')}/respond-incoming`
  expect(await answer(zeynep, joining, 'accept')).toBeUndefined()
  // Sets the last move 25 days back, so of the 30 days they have to stay 5 are left.
  await server.control.press('A broadcaster wants to join', { person: 'zeynep', movedDaysAgo: 25 })
  const tooSoon = `/agency-owner/transfers/${await transferOf('freeTransferIncoming')}/respond-incoming`
  const refused = await zeynep.send('POST', tooSoon, { response: 'accept' })
  expect([refused.error, refused.data]).toEqual(['TRANSFER_COOLDOWN', { daysLeft: 5 }])
})

test('who waits for an answer can’t be deleted, and is told apart from then on', async () => {
  // One string per notification, the key followed by the answer if there is one, sorted so that
  // the order of arrival doesn't matter.
  const asked = async () =>
    (await inbox(zeynep)).map(({ data, i18nKey }) => [i18nKey, data?.answer].filter(Boolean).join(' ')).toSorted()
  const leaving = (await inbox(zeynep)).find(({ i18nKey }) => i18nKey === 'broadcasterTransferRequest')
  const wish = 'contractChangeRequestedByBroadcaster'

  await zeynep.send('DELETE', '/notifications')
  expect(await asked()).toEqual(['broadcasterTransferRequest', wish, wish, 'freeTransferIncoming'])
  expect((await zeynep.send('DELETE', `/notifications/${leaving?._id}`)).error).toBe('NOT_ANSWERED')

  await zeynep.send('POST', `/agency-owner/transfer/${leaving?.data?.transferId}/respond`, { response: 'reject' })
  // Two such requests are open and only the first member found is answered, which leaves one wish
  // open for the checks below.
  const [member] = (await zeynep.send('GET', '/agency-owner/members?type=broadcaster')).data.members.filter(
    ({ contractChange }: AgencyMember) => contractChange?.requestedBy === 'broadcaster',
  )
  await zeynep.send('POST', '/agency-owner/contract/respond', { broadcasterId: member._id, response: 'accept' })
  expect(await asked()).toEqual(['broadcasterTransferRequest reject', wish, `${wish} accept`, 'freeTransferIncoming'])

  // Having an answer makes a request deletable, so of the four only the two open ones stay.
  await zeynep.send('DELETE', '/notifications')
  expect(await asked()).toEqual([wish, 'freeTransferIncoming'])
})

test('a contract changes when the other side agrees', async () => {
  // Both have asked at once.
  expect((await deniz.send('POST', '/broadcaster/contract/request', { to: 'free' })).error).toBe('CHANGE_PENDING')
  const respond = { response: 'accept' }
  expect((await deniz.send('POST', '/broadcaster/contract/respond', respond)).error).toBeUndefined()
  expect((await deniz.send('POST', '/broadcaster/contract/respond', respond)).error).toBe('NO_PENDING_REQUEST')
  expect(await newest(zeynep)).toBe('contractChangeAcceptedByBroadcaster')

  await server.control.press('Ask for another contract', { person: 'zeynep' })
  const [request] = await inbox(zeynep)
  expect(request).toMatchObject({ type: 'agency_invitation', i18nKey: 'contractChangeRequestedByBroadcaster' })
  // The button picks the broadcaster itself, so the test learns from the notification who it was.
  const { broadcasterId } = request?.data ?? {}
  const answer = async (who: Visitor) =>
    (await who.send('POST', '/agency-owner/contract/respond', { broadcasterId, ...respond })).error
  expect([await answer(ayse), await answer(zeynep)]).toEqual(['NOT_AGENCY_OWNER', undefined])
})

test('one wish to move at a time; whoever has to answer depends on the contract', async () => {
  // The defaults make a complete request and `more` is spread last, so a call spells out only what
  // it is about.
  const move = (agency: string, more: object = {}) =>
    deniz.send('POST', '/broadcaster/transfer', {
      ...{ newAgencyId: idOf(agency), transferType: 'normal', contractType: 'free' },
      reason: 'Bana daha yakın.',
      ...more,
    })
  const own = async (path: string) => (await deniz.send('GET', `/broadcaster/${path}`)).data

  expect((await move('Ay Ajansı')).error).toBe('TRANSFER_PENDING')
  const { transferId } =
    (await inbox(zeynep)).find(({ i18nKey }) => i18nKey === 'broadcasterTransferRequest')?.data ?? {}
  // Only one transfer may be open, so the one the server starts with has to be rejected before the
  // other refusals can be reached.
  await zeynep.send('POST', `/agency-owner/transfer/${transferId}/respond`, { response: 'reject' })
  expect((await move('Yıldız Ajansı')).error).toBe('ALREADY_IN_AGENCY')
  expect((await move('Ay Ajansı', { reason: '   kısa   ' })).error).toBe('VALIDATION_ERROR')
  expect((await move('Ay Ajansı')).data).toEqual({ status: 'pending_owner' })
  await zeynep.send('POST', `/agency-owner/transfer/${(await inbox(zeynep))[0]?.data?.transferId}/respond`, {
    response: 'reject',
  })
  // An `abnormal` transfer skips the owner and goes straight to staff.
  expect((await move('Ay Ajansı', { transferType: 'abnormal' })).data).toEqual({ status: 'pending_admin' })
  // Closes that transfer as well, or the next request would end in TRANSFER_PENDING.
  await decide('deniz', false)

  // With a free contract the new owner alone answers, and she is quick.
  await deniz.send('POST', '/broadcaster/contract/respond', { response: 'accept' })
  expect((await move('Ay Ajansı')).data).toEqual({ status: 'pending_new_agency' })
  await server.control.press('Move the clock', { minutes: 1 })
  // The new owner's answer comes by itself once the clock has moved, so the result is polled for
  // rather than read once.
  await vi.waitFor(async () => expect((await own('my-agency')).agency.name).toBe('Ay Ajansı'))
  // Latest first: the completed move, then the three rejected ones, including the one the server
  // started with.
  expect((await own('transfer/status')).transfers.map(({ status }: AgencyTransfer) => status)).toEqual([
    ...['completed', 'rejected', 'rejected', 'rejected'],
  ])
  expect(await move('Yıldız Ajansı')).toMatchObject({ error: 'TRANSFER_COOLDOWN', data: { daysLeft: 30 } })
})
