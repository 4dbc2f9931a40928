import { ApiError } from '@protocol/apiError'
import { Keyboard } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { UploadFields, UploadOptions } from '@/core/calls/upload'
import { pause } from '@/core/pause'
import { queryClient } from '@/core/queryClient'
import { useToasts } from '@/features/notifications/toasts'
import { appendLine, toLine } from '@/features/visit/chat/chatLines'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { dialog } from '@/ui/sheets/dialog'
import { openChatInput } from './chatInput'
import { sendImage } from './sendImage'

const server = vi.hoisted(() => ({
  upload: async (_fields: UploadFields, _options: UploadOptions): Promise<unknown> => ({}),
}))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/core/calls/upload', () => ({
  upload: (_route: string, _params: object, fields: UploadFields, options: UploadOptions) =>
    server.upload(fields, options),
}))
vi.mock('@/core/calls/call', () => ({ call: async () => ({ quota: 3 }) }))
vi.mock('@/platform/storage/ownFiles', () => ({ ownFiles: { release() {} } }))
vi.mock('@/platform/pictures/pickMedia', () => ({
  pickMedia: async () => [{ uri: 'file:1', name: '', type: 'image/png' }],
}))

const rights = ['roomImageRights', 'room']
queryClient.setQueryDefaults(rights, { gcTime: Number.POSITIVE_INFINITY })
const replyingTo = { messageId: '7', name: 'Ayşe', text: 'Nerede kaldın?' }

beforeEach(() => {
  vi.spyOn(Keyboard, 'dismiss').mockReturnValue()
  visit.begin()
  useRoomVisit.setState({ activeRoomId: 'room' })
  openChatInput()
  useRoom.setState(({ chat }) => ({ chat: { ...chat, replyingTo } }))
  queryClient.setQueryData(rights, { isOn: true, quota: 5, cooldownSec: 0, packs: [] })
})
afterEach(() => {
  visit.end()
  vi.restoreAllMocks()
})

test('a picture answers a line and shows how far it is; one that is held is told of', async () => {
  const shown: unknown[] = []
  server.upload = async (fields: UploadFields, { onProgress }: UploadOptions) => {
    onProgress?.(0.426)
    shown.push(useRoom.getState().ownImage, fields.roomId, fields.replyTo, useRoom.getState().chat.isInputOpen)
    return { quota: 4, pending: true }
  }
  await sendImage()
  expect(shown).toEqual([43, 'room', '7', true])
  expect(useRoom.getState()).toMatchObject({ ownImage: null, chat: { isInputOpen: false, replyingTo: null } })
  expect(queryClient.getQueryData(rights)).toMatchObject({ quota: 4 })
  expect(useToasts.getState().toastQueue.at(-1)?.message).toMatch(/being reviewed/)
})

const lost = () => Promise.reject(new ApiError('network', '', { error: 'NO_ANSWER' }))
const LOOK = 'No answer came. It may be done all the same: look before you try again.'

test.each<[string, answer: () => Promise<unknown>, sender: string, notices: string[], left: number]>([
  ['everybody sees it, and no answer comes', () => new Promise(() => {}), 'can', [], 4],
  ['its answer gets lost before everybody sees it', () => pause(4000).then(lost), 'can', [], 4],
  ['nobody sees it', () => pause(4000).then(lost), 'leyla', [LOOK], 3],
])('a picture without an answer: %s', async (_name, answer, sender, notices, left) => {
  vi.useFakeTimers()
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  const hear = (id: string, sender: string) => {
    const record = { _id: id, type: 'image', image: { url: 'a.webp', width: 1, height: 1 }, user: { _id: sender } }
    messagesStore.set((lines) => appendLine(lines, toLine(record, [])))
  }
  useRoom.setState({ me: { id: 'can', isInvisible: false } })
  hear('1', 'can')
  server.upload = async (_fields: UploadFields, { onProgress }: UploadOptions) => {
    onProgress?.(1)
    return answer()
  }
  const sending = sendImage()
  await vi.advanceTimersByTimeAsync(1000)
  hear('2', 'leyla')
  await vi.advanceTimersByTimeAsync(5000)
  expect(useRoom.getState().ownImage).toBe(100)
  hear('3', sender)
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  await sending
  expect([useRoom.getState().ownImage, tell.mock.calls.map(([{ message }]) => message)]).toEqual([null, notices])
  expect(queryClient.getQueryData(rights)).toMatchObject({ quota: left })
})

test.each<[error: string | undefined, body: object, notice: string | undefined, left: object]>([
  ['NO_QUOTA', {}, undefined, { quota: 0 }],
  ['COOLDOWN', { retryAfter: 12 }, 'Wait 12 s before the next image.', {}],
  ['COOLDOWN', {}, 'Wait 30 s before the next image.', {}],
  ['YV-IMG-BLOCKED', {}, 'This image breaks the room rules and was not sent.', {}],
  ['ROOM_IMAGES_OFF', {}, 'Images are turned off in this room.', { isOn: false }],
  [undefined, {}, 'The image could not be sent. Try again.', {}],
])('refused with %s %o', async (error, data, notice, left) => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  server.upload = () => Promise.reject(new ApiError('refused', '', { error, data }))
  await sendImage()
  expect(tell.mock.calls.map(([{ message }]) => message)).toEqual(notice ? [notice] : [])
  expect(queryClient.getQueryData(rights)).toMatchObject({ isOn: true, quota: 5, ...left })
  expect(useRoom.getState()).toMatchObject({ ownImage: null, chat: { replyingTo } })
})

test('whoever has gone to another room hears nothing of a picture in the last one', async () => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  server.upload = async () => {
    visit.begin()
    useRoom.setState({ ownImage: 12 })
    throw new ApiError('cancelled', '')
  }
  await sendImage()
  expect([tell.mock.calls, useRoom.getState().ownImage]).toEqual([[], 12])
})
