import { ApiError } from '@protocol/apiError'
import type { Post } from '@protocol/posts'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import type { UploadOptions } from '@/core/calls/upload'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { dialog } from '@/ui/sheets/dialog'
import {
  addVideo,
  cancelUpload,
  changeNewPost,
  changePhotos,
  dropNewPost,
  openNewPost,
  sendNewPost,
  setPicking,
  useNewPost,
} from './newPost'

const sent: { words: string; answer: (error?: ApiError, post?: Partial<Post>) => void }[] = []
const send = (words: string, signal?: AbortSignal) =>
  new Promise((resolve, reject) => {
    signal?.addEventListener('abort', () => reject(new ApiError('cancelled', '')))
    sent.push({ words, answer: (error, post) => (error ? reject(error) : resolve({ post })) })
  })
vi.mock('../postsApi', () => ({
  createPost: (words: string) => send(words),
  createVideoPost: (words: string, _privacy: string, _video: PickedFile, { signal, onProgress }: UploadOptions) => {
    progress = onProgress
    return send(words, signal)
  },
  updatePost: async (...change: unknown[]) => void changed.push(change),
}))
let progress: UploadOptions['onProgress']
const changed: unknown[] = []
const freed: string[] = []
vi.mock('@/platform/storage/ownFiles', () => ({ ownFiles: { release: (uri: string) => freed.push(uri) } }))

const file = (uri: string): PickedFile => ({ uri, name: '', type: 'image/jpeg', size: 1, width: 1, height: 1 })
const offline = new ApiError('network', '')
const shown = () => {
  const { text, photos, video, state } = useNewPost.getState()
  return [text, ...photos.map(({ uri }) => uri), video?.uri, state].filter(Boolean).join(' ')
}

const told: string[] = []
beforeEach(() => {
  dropNewPost()
  for (const list of [sent, freed, told, changed]) list.length = 0
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message = '' }) => void told.push(message))
})

/** Written, with a photo, and on its way. */
function sendWithPhoto() {
  const close = openNewPost()
  changeNewPost({ text: ' merhaba ' })
  changePhotos(() => [file('a')])
  const done = sendNewPost()
  return { close, done }
}

test('a post leaves once, however often it is pressed, and a failure loses nothing', async () => {
  const { close, done } = sendWithPhoto()
  void sendNewPost()
  sent[0]?.answer(offline)
  await done
  expect([sent.map(({ words }) => words), shown(), freed]).toEqual([['merhaba'], ' merhaba  a written', []])
  expect(told).toEqual([expect.stringContaining('Network connection failed.')])

  const again = sendNewPost()
  sent[1]?.answer()
  await again
  expect(shown()).toBe(' merhaba  a sent')
  close()
  expect([shown(), freed]).toEqual(['written', ['a']])
})

test('nothing leaves before its photos are ready', async () => {
  openNewPost()
  changeNewPost({ text: 'merhaba' })
  setPicking(true)
  await sendNewPost()
  setPicking(false)
  expect([shown(), sent]).toEqual(['merhaba written', []])
})

test('left on its way, a post is there again if it fails, and gone if it arrives', async () => {
  const { close, done } = sendWithPhoto()
  close()
  sent[0]?.answer(offline)
  await done
  const leaveAgain = openNewPost()
  expect([shown(), freed]).toEqual([' merhaba  a written', []])

  const again = sendNewPost()
  leaveAgain()
  sent[1]?.answer()
  await again
  expect([shown(), freed, told.length]).toEqual(['written', ['a'], 2])
})

test('an upload that is called back tells nothing and keeps its video, but not for a page that has closed', async () => {
  const close = openNewPost()
  addVideo(file('film'))
  const done = sendNewPost()
  cancelUpload()
  await done
  expect([shown(), told]).toEqual(['film written', []])

  const again = sendNewPost()
  close()
  await again
  addVideo(file('late'))
  expect([shown(), told, freed]).toEqual(['written', [], ['film', 'late']])
})

test('with the session ends what was written, also on its way', async () => {
  const { close, done } = sendWithPhoto()
  authEvents.emit('AUTH_LOGOUT')
  close()
  sent[0]?.answer(new ApiError('abandoned', ''))
  await done
  expect([shown(), told]).toEqual(['written', []])
})

test('once a whole video has gone out, neither "Cancel" nor leaving calls it back', async () => {
  const close = openNewPost()
  addVideo(file('film'))
  const done = sendNewPost()
  progress?.(1)
  cancelUpload()
  close()
  sent[0]?.answer()
  await done
  expect([shown(), told.length, freed]).toEqual(['written', 1, ['film']])
})

test('what had arrived for everybody is for friends alone, when its author says so before the second try', async () => {
  openNewPost()
  changeNewPost({ text: 'merhaba' })
  const done = sendNewPost()
  sent[0]?.answer(offline)
  await done
  changeNewPost({ privacy: 'friends' })
  const again = sendNewPost()
  sent[1]?.answer(undefined, { _id: 'p', content: 'merhaba', privacy: 'public' })
  await again
  expect([changed, useNewPost.getState().state]).toEqual([[['p', 'merhaba', 'friends']], 'sent'])
})
