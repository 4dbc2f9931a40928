import type { AppNotification } from '@protocol/notifications'
import { expect, test, vi } from 'vitest'
import * as session from '@/core/session'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { openRoomById } from '@/features/visit/roomVisit'
import { openTransfer } from './answers/openTransfer'
import { navigateFromNotification } from './navigateFromNotification'
import { notificationTypes } from './notificationTypes'

vi.mock('@/features/visit/leaveRoomFor', () => ({ leaveRoomFor: vi.fn() }))
vi.mock('@/features/visit/roomVisit', () => ({ openRoomById: vi.fn() }))
vi.mock('@/features/visit/unlessMoved', () => ({ unlessMoved: (wait: () => unknown) => wait() }))
vi.mock('./answers/openTransfer', () => ({ openTransfer: vi.fn() }))

const page = vi.mocked(leaveRoomFor)
const room = vi.mocked(openRoomById)

const can = { _id: 'can', username: 'Can', profilePicture: 'can.webp', equippedFrameUrl: 'gold.svga' }
const toCan = { userId: 'can', userName: 'Can', userAvatar: 'can.webp' }
const person = ['UserProfile', { userId: 'can' }]

async function opened(notification: object | null) {
  page.mockReset()
  room.mockReset().mockImplementation(Boolean)
  vi.spyOn(session, 'getUser').mockResolvedValue({ _id: 'ayse', businessRoles: ['broadcaster'] } as never)
  await navigateFromNotification(notification as AppNotification)
  return page.mock.lastCall?.filter((part) => part !== undefined)
}

test.each<[type: string, fields: object, expected: unknown[] | undefined]>([
  [
    'like_post',
    { relatedPost: 'p1', relatedUser: { _id: 'ayse' } },
    ['UserProfile', { userId: 'ayse', scrollToPost: 'p1' }],
  ],
  ['like_post', { relatedUser: { name: 'Ayse' } }, ['UserProfile', { userId: 'can', scrollToPost: '' }]],
  ['like_comment', { relatedPost: 'p1' }, ['Comments', { postId: 'p1' }]],
  ['comment_post', {}, person],
  ['comment_reply', { relatedPost: 'p1' }, person],
  ['friend_request', {}, ['FriendRequests']],
  ['follow', { relatedUser: 'mert' }, ['UserProfile', { userId: 'mert' }]],
  ['follow', { sender: null }, undefined],
  ['chat_gift', {}, ['ChatDetail', expect.objectContaining(toCan)]],
  ['chat_gift', { sender: null, relatedUser: 'can' }, undefined],
  ['system_alert', {}, undefined],
  ['gift_received', { sender: null }, ['Diamond']],
  ['agency_invitation', {}, ['CreatorHub', { businessRoles: ['broadcaster'] }]],
  ['agency_invitation', { data: { transferId: 't1', informational: true } }, ['CreatorHub', expect.anything()]],
  ['agency_invitation_ready', {}, ['Notification', { tab: 'invitations' }]],
  ['couple_request', {}, ['Relationship', toCan]],
  ['guardian_ended', {}, ['Guardian', { ...toCan, userFrame: 'gold.svga' }]],
  ['level_up', {}, ['UserLevel']],
  ['party_reminder', {}, ['PartySquare', { tab: 'mine' }]],
  ['party_started', {}, ['PartySquare']],
  ['party_star_reward', {}, ['PartyStar']],
  ['support_reply', {}, ['SupportChat']],
  ['from_the_future', {}, person],
])('%s %o', async (type, fields, expected) => {
  expect(await opened({ type, sender: can, ...fields })).toEqual(expected)
})

test.each<[string, unknown, unknown[] | undefined]>([
  ['the text of an action', '{"action":"open_party","partyId":7}', ['PartyDetail', { partyId: '7' }]],
  ['any party', { action: 'open_party' }, ['PartySquare']],
  ['the best one', { action: 'open_party_star' }, ['PartyStar']],
  ['a party whose room is unknown', { action: 'join_room', partyId: 'p1' }, ['PartyDetail', { partyId: 'p1' }]],
  ['a room without a party', { action: 'join_room', roomId: 'r1' }, person],
  ['a page for the staff', { action: 'open_staff_hub', tab: 3 }, ['StaffHub', { tab: '3' }]],
  ['a decision about an account', { action: 'open_security' }, ['Security']],
  ['the same without a tab', { action: 'open_staff_hub' }, ['StaffHub']],
  ['no JSON', '{"action"', person],
  ['"null"', 'null', person],
])('an action: %s', async (_name, action, expected) => {
  expect(await opened({ type: 'follow', sender: can, actionData: action })).toEqual(expected)
  expect(await opened({ type: 'follow', sender: can, data: { actionData: action } })).toEqual(expected)
})

test('the room of a party opens in place of a page', async () => {
  const actionData = { action: 'join_room', roomId: 'r1', partyId: 'p1' }
  expect(await opened({ type: 'party_started', actionData })).toBeUndefined()
  expect(room).toHaveBeenCalledWith('r1')
})

test('somebody who wants to leave an agency is answered where people are', async () => {
  const request = { type: 'agency_invitation', data: { transferId: 't1' } }
  expect(await opened(request)).toBeUndefined()
  expect(openTransfer).toHaveBeenCalledWith(request)
})

test('nothing that lacks its fields, or has strange ones, stops a tap', async () => {
  const strange = { relatedUser: 5, relatedPost: {}, data: 'text', sender: 'can' }
  for (const type of notificationTypes) {
    await opened({ type })
    await opened({ type, ...strange })
  }
  expect(await opened(null)).toBeUndefined()
})
