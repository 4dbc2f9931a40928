import { ApiError } from '@protocol/apiError'
import type { RoomRecord } from '@protocol/rooms'
import { AxiosError } from 'axios'
import { expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { formatRoomData, getRoomColor } from './roomSummary'
import { coverFile, createRoom, creationFailure, getHotRooms, joinRoom, type NewRoom } from './roomsApi'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const room: RoomRecord = { _id: 'r1', roomName: 'Gece', isPublic: true }

test.each<[string, object, boolean]>([
  ['a public room', { isPublic: true }, false],
  ['a room that does not say', { isPublic: undefined }, true],
  ['a public room with a password', { isPublic: true, hasPassword: true }, true],
  ['a private one', { isPublic: true, isPrivate: true }, true],
])('the lock of %s', (_name, fields, isLocked) => {
  expect(formatRoomData({ ...room, ...fields }).hasPassword).toBe(isLocked)
})

test('a room without an id of the usual name, counts and tag', () => {
  const { _id, ...rest } = room
  const summary = formatRoomData({ ...rest, id: _id, stats: null } as unknown as RoomRecord)
  expect(summary).toMatchObject({ _id: 'r1', participants: 0, peakListeners: 0, totalLikes: 0, color: '#6B7280' })
  expect(getRoomColor('Music')).toBe('#3D1F5C')
})

test.each([
  ['image/jpeg', 'cover.jpg', 'image/jpeg'],
  ['image/gif', 'cover.gif', 'image/gif'],
  ['video/quicktime', 'cover.quicktime', 'video/quicktime'],
  ['image/heic', 'cover.jpg', 'image/jpeg'],
])('a cover of type %s goes up as %s', (type, name, sent) => {
  expect(coverFile({ uri: 'blob:1', type })).toEqual({ uri: 'blob:1', name, type: sent })
})

test.each<[string, ApiError, boolean, string]>([
  [
    'a sentence of the server',
    new ApiError('refused', 'You have a room.', { error: 'HAS_ROOM' }),
    false,
    'You have a room.',
  ],
  ['only a code', new ApiError('refused', '', { error: 'HAS_ROOM', status: 400 }), false, 'HAS_ROOM'],
  ['a cover too large for a proxy', new ApiError('network', '', { status: 413 }), true, 'Server returned status 413'],
])('a creation that fails with %s', (_name, failure, hasCover, message) => {
  expect(creationFailure(failure, hasCover)).toMatchObject({ message, kind: failure.kind, error: failure.error })
})

test('what goes out', async () => {
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'accessToken' ? 'token' : null), setItem() {} })
  const sent: unknown[] = []
  vi.spyOn(apiClient, 'request').mockImplementation(async ({ method, url, params, data }) => {
    sent.push([method, apiClient.getUri({ url, params, baseURL: '' }), data instanceof FormData ? [...data] : data])
    return { status: 200, headers: {}, data: { success: true, data: {} } }
  })
  const wish: NewRoom = { roomName: 'Gece', roomTag: 'music', isPublic: true, maxSeats: 8, password: '1234' }
  const cover = { uri: 'data:image/gif;base64,R0lG', type: 'image/gif' }

  await getHotRooms()
  await getHotRooms(2, 20, 'Türkiye')
  await joinRoom('r1', '')
  await createRoom(wish)
  await createRoom({ ...wish, isPublic: false, cover, coverCrop: { x: 0, y: 0.25, w: 1, h: 0.5 } })
  expect(sent).toEqual([
    ['get', '/voice/rooms/hot?page=1&limit=20', undefined],
    ['get', '/voice/rooms/hot?page=2&limit=20&country=T%C3%BCrkiye', undefined],
    ['post', '/voice/rooms/r1/join', {}],
    ['post', '/voice/rooms', { roomName: 'Gece', roomTag: 'music', isPublic: true, maxSeats: 8 }],
    [
      'post',
      '/voice/rooms',
      [
        ['roomName', 'Gece'],
        ['roomTag', 'music'],
        ['isPublic', 'false'],
        ['maxSeats', '8'],
        ['password', '1234'],
        ['cropX', '0'],
        ['cropY', '0.25'],
        ['cropW', '1'],
        ['cropH', '0.5'],
        ['coverImage', expect.objectContaining({ name: 'cover.gif', type: 'image/gif' })],
      ],
    ],
  ])
})

test.each([
  ['it is there', { hasActiveRoom: true, room }, { room }],
  [
    'there is none',
    { hasActiveRoom: false },
    { error: 'NO_ANSWER', message: expect.stringMatching(/^No answer came/) },
  ],
])('a new room whose answer got lost: %s', async (_name, own, end) => {
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'accessToken' ? 'token' : null), setItem() {} })
  vi.spyOn(console, 'error').mockReturnValue()
  vi.spyOn(apiClient, 'request').mockImplementation(async ({ method }) => {
    if (method === 'post') throw new AxiosError('Network Error', AxiosError.ERR_NETWORK)
    return { status: 200, headers: {}, data: { success: true, data: own } }
  })
  const wish: NewRoom = { roomName: 'Gece', roomTag: 'music', isPublic: true, maxSeats: 8 }
  expect(await createRoom(wish).catch((error) => error)).toMatchObject(end)
})
