import { beforeEach, expect, test, vi } from 'vitest'
import { pickFailure } from '@/platform/pictures/pickFailure'
import { pickMedia, takeLostMedia } from '@/platform/pictures/pickMedia'
import { dialog } from '@/ui/sheets/dialog'
import { recordVideo, sendLostVideo } from './recordVideo'

vi.mock('@/core/faults/logger', () => ({ logger: { error: vi.fn() } }))
vi.mock('@/platform/pictures/pickMedia', () => ({ pickMedia: vi.fn(), takeLostMedia: vi.fn() }))
vi.mock('@/platform/storage/kv', () => {
  const stored = new Map<string, string>()
  const set = async (pairs: object) => Object.entries(pairs).forEach(([key, text]) => void stored.set(key, text))
  return { kv: { set, get: async (key: string) => stored.get(key), remove: async (key: string) => stored.delete(key) } }
})

const camera = vi.mocked(pickMedia)
const close = vi.fn()
const sendMedia = vi.fn()
const chat = (conversationId?: string) => ({ conversationId, keepOpen: () => close, sendMedia })
const record = (conversationId?: string) => recordVideo(chat(conversationId))
const video = { uri: 'file:a', name: '', type: 'video/mp4', size: 9, width: 4, height: 3, duration: 7640 }

beforeEach(() => {
  vi.resetAllMocks()
})

test('a video from the camera goes to the conversation it was made for, which stays open until then', async () => {
  const told = vi.spyOn(dialog, 'tell').mockResolvedValue()
  camera.mockResolvedValue([video])
  sendMedia.mockImplementation(async () => {
    await Promise.resolve()
    expect(close).not.toHaveBeenCalled()
  })

  await record('1')
  const file = { uri: 'file:a', name: expect.stringMatching(/^video_\d+\.mp4$/), type: 'video/mp4' }
  expect(sendMedia).toHaveBeenCalledExactlyOnceWith('video', [{ file, duration: 7 }])
  expect(close).toHaveBeenCalledOnce()
  expect(told).not.toHaveBeenCalled()
})

test('a video whose app was ended behind the camera still goes to its conversation, once', async () => {
  vi.mocked(takeLostMedia).mockResolvedValue([video])
  await sendLostVideo(chat('1'))
  camera.mockReturnValue(new Promise(() => {}))
  record('1')
  await vi.waitFor(() => expect(camera).toHaveBeenCalled())

  await sendLostVideo(chat('2'))
  expect(sendMedia).not.toHaveBeenCalled()
  sendMedia.mockResolvedValue(true)
  await sendLostVideo(chat('1'))
  await sendLostVideo(chat('1'))
  expect(sendMedia).toHaveBeenCalledOnce()
})

test.each<[string, string | undefined, unknown, string]>([
  [
    'before the first message the camera stays closed',
    undefined,
    null,
    'Please send a message before sending a video.',
  ],
  ['refused', '1', pickFailure('NO_ACCESS'), 'Camera Permission Required'],
  [
    'refused for good',
    '1',
    pickFailure('BLOCKED'),
    'Camera access is blocked. Please enable it in your device settings.',
  ],
  ['no camera', '1', pickFailure('NO_CAMERA'), 'Camera not available on this device.'],
  ['too long', '1', pickFailure('TOO_LONG'), 'The video can be at most 60 seconds long.'],
  ['a fault', '1', new Error('ERR_CAMERA_7'), 'Could not open camera. Please try again.'],
])('%s: sends nothing and says so once', async (_name, conversationId, failure, message) => {
  const told = vi.spyOn(dialog, 'tell').mockResolvedValue()
  camera.mockRejectedValue(failure)

  await record(conversationId)
  expect(camera).toHaveBeenCalledTimes(conversationId ? 1 : 0)
  expect(told).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }))
  expect(sendMedia).not.toHaveBeenCalled()
})
