import { ApiError } from '@protocol/apiError'
import type { LiveRoomRecord } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enterRoom, exitRoomAtOnce } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { dialog } from '@/ui/sheets/dialog'
import { draftOf, editRoom, useRoomEdits } from './editRoom'

vi.mock('@/platform/screen/keepAwake', () => ({ keepAwake: () => {} }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

type Answer = { room?: Partial<LiveRoomRecord>; coverPendingApproval?: boolean }
type Fields = Record<string, string | { name: string; type: string }>

/** What has been sent, and how to answer the oldest of it. */
const wire = vi.hoisted(() => ({
  sent: [] as Fields[],
  answers: [] as { resolve(answer: Answer): void; reject(error: ApiError): void }[],
}))
vi.mock('@/core/calls/upload', () => ({
  upload(_route: string, _params: object, fields: Fields) {
    wire.sent.push(fields)
    return new Promise((resolve, reject) => wire.answers.push({ resolve, reject }))
  },
}))

const change = (fields: Partial<LiveRoomRecord>) =>
  useRoom.setState(({ room }) => ({ room: { ...(room as LiveRoomRecord), ...fields } }))

const gif = { uri: 'blob:1', type: 'image/gif' } as PickedFile
const crop = { x: 0, y: 0.25, w: 1, h: 0.5 }

const steps = {
  'name Kahve': () => editRoom({ roomName: 'Kahve' }),
  'name ab': () => editRoom({ roomName: 'ab' }),
  'tag Party': () => editRoom({ roomTag: 'Party' }),
  'announce 21:00': () => editRoom({ announcement: '21:00 ' }),
  'a GIF': () => editRoom({ cover: { file: gif, crop } }),
  /** As the server does: with what it was sent, in a record that may be older than what the room has told. */
  done() {
    const { roomName, roomTag, announcement } = wire.sent.at(-wire.answers.length) as Record<string, string>
    wire.answers.shift()?.resolve({ room: { roomName, roomTag, announcement, isPublic: true } })
  },
  'done, the cover waits': () => wire.answers.shift()?.resolve({ coverPendingApproval: true }),
  refused: () => wire.answers.shift()?.reject(new ApiError('refused', '', { status: 500 })),
  'somebody comes': () => change({ stats: { currentListeners: 9 } }),
  'another host announces': () => change({ announcement: 'Hi' }),
  'the room is left': exitRoomAtOnce,
}

beforeEach(async () => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  wire.sent.length = 0
  wire.answers.length = 0
  await enterRoom('room')
  change({ _id: 'room', roomName: 'Gece', roomTag: 'chat', announcement: '', isPublic: false })
})
afterEach(exitRoomAtOnce)

const file = { name: 'cover.gif', type: 'image/gif', uri: 'blob:1' }
const moving = ['0', '0.25', '1', '0.5', file]

test.each<[string, (keyof typeof steps)[], unknown[][], Partial<ReturnType<typeof draftOf>>, string[]]>([
  [
    'crossing edits go one after the other, and neither brings an old value back',
    ['name Kahve', 'tag Party', 'done', 'done'],
    [
      ['Kahve', 'chat', ''],
      ['Kahve', 'party', ''],
    ],
    { roomName: 'Kahve', roomTag: 'party' },
    [],
  ],
  [
    'a late answer: the new value shows meanwhile, whatever else changes',
    ['name Kahve', 'somebody comes', 'another host announces'],
    [['Kahve', 'chat', '']],
    { roomName: 'Kahve', announcement: 'Hi' },
    [],
  ],
  [
    'what failed stays in view and goes out with the next edit',
    ['announce 21:00', 'refused', 'somebody comes', 'name Kahve'],
    [
      ['Gece', 'chat', '21:00 '],
      ['Kahve', 'chat', '21:00 '],
    ],
    { roomName: 'Kahve', announcement: '21:00 ' },
    ['Server error (500)'],
  ],
  [
    'a failed edit gives way to a change of the room',
    ['name Kahve', 'refused', 'another host announces'],
    [['Kahve', 'chat', '']],
    { roomName: 'Gece', announcement: 'Hi' },
    ['Server error (500)'],
  ],
  [
    'a refused name sends nothing, and holds up the edits after it',
    ['name ab', 'tag Party'],
    [],
    { roomName: 'ab', roomTag: 'Party' },
    ['Room name must be at least 3 characters.', 'Room name must be at least 3 characters.'],
  ],
  [
    'a refused name holds up none of those before it',
    ['tag Party', 'announce 21:00', 'name ab', 'done', 'done'],
    [
      ['Gece', 'party', ''],
      ['Gece', 'party', '21:00 '],
    ],
    { roomName: 'ab', roomTag: 'party' },
    ['Room name must be at least 3 characters.'],
  ],
  [
    'a cover that failed goes again whole, with its type and crop',
    ['a GIF', 'refused', 'tag Party', 'done'],
    [
      ['Gece', 'chat', '', ...moving],
      ['Gece', 'party', '', ...moving],
    ],
    { cover: null, roomTag: 'party' },
    ['Server error (500)'],
  ],
  [
    'a cover that waits for approval is sent once',
    ['a GIF', 'done, the cover waits', 'tag Party'],
    [
      ['Gece', 'chat', '', ...moving],
      ['Gece', 'party', ''],
    ],
    { cover: null },
    ['Your new room cover has been sent for admin approval. The current cover stays until then.'],
  ],
  [
    'nothing follows somebody out of the room',
    ['name Kahve', 'tag Party', 'the room is left', 'done'],
    [['Kahve', 'chat', '']],
    {},
    [],
  ],
])('%s', async (_name, course, sent, draft, notices) => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  for (const step of course) {
    steps[step]()
    await new Promise((resolve) => setTimeout(resolve))
  }
  expect(wire.sent.map((fields) => Object.values(fields))).toEqual(sent)
  expect(draftOf(useRoom.getState().room, useRoomEdits.getState())).toMatchObject(draft)
  expect(useRoom.getState().room?.isPublic).not.toBe(true)
  expect(tell.mock.calls.map(([{ message }]) => message)).toEqual(notices)
})
