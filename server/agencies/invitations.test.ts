/*
 * Follows invitations to an agency from sending to joining, and checks who may use the agency
 * routes at all. Four people are signed in for each test: Zeynep as owner, guest-301 as her
 * assistant, Deniz as her broadcaster, and Can, who has no part in the agency yet. Helpers send
 * requests as one of them and mostly return the error code alone, so `undefined` means success.
 * Staff decisions and the passing of time come from control buttons. The two kinds of invitation
 * go through the same states in a different order, which the middle tests trace step by step.
 */
import type { SentInvitation } from '@protocol/agencies'
import { beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { signIn, type Visitor } from '../room/visitor'
import { type RunningServer, startServer } from '../startServer'

let server: RunningServer
/**
 * The cast only satisfies the types: all four are empty until `beforeEach` has signed them in.
 */
let [zeynep, assistant, deniz, can] = [] as unknown as [Visitor, Visitor, Visitor, Visitor]

beforeEach(async () => {
  server = await startServer({ port: 0 })
  ;[zeynep, assistant, deniz, can] = (await Promise.all(
    (['zeynep', 'guest-301', 'deniz', 'can'] as const).map((name) => signIn(server.address, name)),
  )) as [Visitor, Visitor, Visitor, Visitor]
  return () => server.stop()
})

const press = (label: string, values: Record<string, string | number | boolean>) => server.control.press(label, values)
const inviteTo = async (role: string, userId: string, commissionShare?: number, who = zeynep) =>
  (await who.send('POST', `/agency-owner/invite-${role}`, { userId, commissionShare })).error
/**
 * Looks up by the invited person's username and gives `undefined` if there is no such invitation.
 */
const sent = async (to: string): Promise<SentInvitation | undefined> =>
  (await zeynep.send('GET', '/agency-owner/invitations')).data.invitations.find(
    ({ invitedUser }: SentInvitation) => invitedUser?.username === to,
  )
const received = async (who: Visitor) => (await who.send('GET', '/agency/my-invitations')).data.invitations
/**
 * Answers the first one listed, and fails outright if nothing has reached them. The contract type
 * is sent with assistants' answers as well.
 */
const accept = async (who: Visitor) => {
  const [{ _id }] = await received(who)
  return (await who.send('PUT', `/agency/invitation/${_id}/respond`, { response: 'accept', contractType: 'free' }))
    .error
}
const newest = async (who: Visitor) => (await who.send('GET', '/notifications?page=1&limit=1')).data.notifications[0]

test('only those who run an agency learn and decide anything there', async () => {
  const owners = [
    ...['dashboard', 'members?type=broadcaster', 'search-user?q=Can', 'invitations', 'commissions?page=1&limit=20'],
    ...['commissions/by-broadcaster?range=7d', `broadcasters/${deniz.id}/report?range=7d`, 'transfers/incoming'],
  ].map((path) => ['GET', `/agency-owner/${path}`] as const)
  const deeds = [...['invite-broadcaster', 'invite-assistant', 'contract/request', 'contract/respond']].map(
    (path) => ['POST', `/agency-owner/${path}`] as const,
  )
  const assistants = [
    'dashboard',
    'my-broadcasters',
    'agency-broadcasters',
    'commissions?page=1&limit=20',
    'search-user?q=Can',
  ].map((path) => ['GET', `/agency-assistant/${path}`] as const)

  // Callers put the statuses in a set and expect a single value, so one route that answers
  // differently fails the whole check.
  const statuses = (who: Visitor, calls: (readonly [string, string])[]) =>
    Promise.all(
      calls.map(async ([method, path]) => {
        // One body serves every POST: the invitations use the user and the share, the contract
        // routes the broadcaster.
        const body = method === 'POST' ? { userId: can.id, commissionShare: 25, broadcasterId: deniz.id } : undefined
        return (await who.send(method, path, body)).status
      }),
    )
  for (const who of [assistant, deniz, can]) {
    expect(new Set(await statuses(who, [...owners, ...deeds]))).toEqual(new Set([403]))
  }
  for (const who of [deniz, can]) expect(new Set(await statuses(who, assistants))).toEqual(new Set([403]))
  expect(new Set(await statuses(assistant, assistants))).toEqual(new Set([200]))
  // She passes the assistants' routes too, because she assists another agency. The POST routes are
  // left out, since for her they could change something.
  expect(new Set(await statuses(zeynep, [...owners, ...assistants]))).toEqual(new Set([200]))
  // Of her own members alone, even where she is an assistant.
  expect((await zeynep.send('GET', `/agency-owner/broadcasters/${idOf('guest-331')}/report`)).error).toBe('MEMBER_LEFT')

  // Her broadcasters go on earning for the agency, and nothing of it is hers to take.
  const role = { person: 'zeynep', role: 'agency_owner' }
  await press('Give or take a role', { ...role, isGiven: false })
  // Deniz is still a member while the owner lacks her role, so the gift is made in exactly that
  // state.
  await press('Gifts to a broadcaster', { person: 'deniz', diamonds: 100_000 })
  expect(new Set(await statuses(zeynep, owners))).toEqual(new Set([403]))
  const load = await zeynep.send('POST', '/economy/coins/load-self', { amount: 1, source: 'agency' })
  // Without the role there is no agency whose purse she could draw from.
  expect(load.error).toBe('NO_AGENCY')
  await press('Give or take a role', { ...role, isGiven: true })
})

test('a broadcaster answers first, then the staff; whoever had found them gets a share', async () => {
  // `checkInvitation` looks at this before anything else, so her other roles play no part in the
  // answer.
  expect(await inviteTo('broadcaster', zeynep.id)).toBe('SELF_INVITATION')
  expect(await inviteTo('broadcaster', deniz.id)).toBe('ALREADY_BROADCASTER')
  await assistant.send('POST', '/agency-assistant/invite-broadcaster', { userId: can.id })
  // The open invitation came from the assistant, yet it blocks the owner too, because it counts
  // for the whole agency.
  expect(await inviteTo('broadcaster', can.id)).toBe('INVITATION_PENDING')
  expect((await sent('Can'))?.finalStatus).toBe('pending_user')
  await accept(can)
  expect((await sent('Can'))?.finalStatus).toBe('pending_admin')
  await press('Decide as staff', { person: 'can' })
  expect((await sent('Can'))?.finalStatus).toBe('approved')
  // Both hear of it: the assistant as the sender, Zeynep as the owner.
  expect([await newest(zeynep), await newest(assistant)]).toMatchObject(Array(2).fill({ i18nKey: 'broadcasterJoined' }))

  await press('Gifts to a broadcaster', { person: 'can', diamonds: 100_000 })
  const { recentCommissions } = (await assistant.send('GET', '/agency-assistant/dashboard')).data
  // The free contract brings 0.525 beans for 100,000 diamonds, and the assistant's 25 percent of
  // that is 0.13125.
  expect(recentCommissions[0]).toMatchObject({ source: 'Can', amount: 0.13125 })
})

test('the staff look at assistants first, who are in at once when they accept', async () => {
  expect(await inviteTo('assistant', deniz.id, 60)).toBe('VALIDATION_ERROR')
  expect(await inviteTo('assistant', deniz.id, 50)).toBeUndefined()
  // Only open ones are counted, so invitations answered earlier cannot disturb the check.
  const waiting = async () =>
    (await received(deniz)).filter(({ userStatus }: { userStatus: string }) => userStatus === 'pending')
  // The owner sees it at once, but Deniz has nothing to answer until the staff have agreed.
  expect([await waiting(), (await sent('Deniz'))?.finalStatus]).toEqual([[], 'pending_admin'])
  await press('Decide as staff', { person: 'deniz' })
  expect(await waiting()).toMatchObject([{ commissionShare: 50 }])
  expect(await accept(deniz)).toBeUndefined()
  expect((await deniz.send('GET', '/agency-assistant/dashboard')).data.myRole.commissionShare).toBe(50)
  expect(await inviteTo('assistant', deniz.id, 50)).toBe('ALREADY_ASSISTANT')
})

test('simulated people answer by themselves; what nobody answers ends after a week', async () => {
  const guest = (await zeynep.send('GET', '/agency-owner/search-user?q=%232000600')).data.user
  await inviteTo('broadcaster', guest._id)
  await inviteTo('broadcaster', can.id)
  // Simulated people answer five seconds after delivery, so a minute is plenty. This guest is one
  // of those who say yes.
  await press('Move the clock', { minutes: 1 })
  await expect.poll(async () => (await sent(guest.username))?.finalStatus).toBe('pending_admin')
  // The week counts from delivery, a minute earlier, so it is over by now. The guest's invitation
  // has been accepted and does not run out.
  await press('Move the clock', { minutes: 7 * 24 * 60 })
  // Sessions do not last that long, so both have to sign in again before they can ask for
  // anything.
  zeynep = await signIn(server.address, 'zeynep')
  can = await signIn(server.address, 'can')
  await expect.poll(async () => (await sent('Can'))?.finalStatus).toBe('expired')
  expect(await accept(can)).toBe('INVITATION_CLOSED')
  // An expired invitation is no longer open, so it does not stand in the way of a new one.
  expect(await inviteTo('broadcaster', can.id)).toBeUndefined()
})
