import { ApiError } from '@protocol/apiError'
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
  leaveNewPost,
  sendNewPost,
  setPicking,
  useNewPost,
} from './newPost'

const sent: { words: string; answer: (error?: ApiError) => void }[] = []
const send = (words: string, signal?: AbortSignal) =>
  new Promise((resolve, reject) => {
    signal?.addEventListener('abort', () => reject(new ApiError('cancelled', '')))
    sent.push({ words, answer: (error) => (error ? reject(error) : resolve({})) })
  })
vi.mock('../postsApi', () => ({
  createPost: (words: string) => send(words),
  createVideoPost: (words: string, _privacy: string, _video: PickedFile, { signal, onProgress }: UploadOptions) => {
    progress = onProgress
    return send(words, signal)
  },
}))
let progress: UploadOptions['onProgress']
const freed: string[] = []
vi.mock('@/platform/storage/ownFiles', () => ({ ownFiles: { release: (uri: string) => freed.push(uri) } }))

const file = (uri: string): PickedFile => ({ uri, name: '', type: 'image/jpeg', size: 1, width: 1, height: 1 })
const lost = new ApiError('network', '', { error: 'NO_ANSWER' })
const shown = () => {
  const { text, photos, video, state } = useNewPost.getState()
  return [text, ...photos.map(({ uri }) => uri), video?.uri, state].filter(Boolean).join(' ')
}

const told: string[] = []
beforeEach(() => {
  dropNewPost()
  for (const list of [sent, freed, told]) list.length = 0
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message = '' }) => void told.push(message))
})

/** Written, with a photo, and on its way. */
function sendWithPhoto() {
  changeNewPost({ text: ' merhaba ' })
  changePhotos(() => [file('a')])
  return sendNewPost()
}

test('a post leaves once, however often it is pressed, and a failure loses nothing', async () => {
  const done = sendWithPhoto()
  void sendNewPost()
  sent[0]?.answer(lost)
  await done
  expect([sent.map(({ words }) => words), shown(), freed]).toEqual([['merhaba'], ' merhaba  a written', []])
  expect(told).toEqual(['No answer came. It may be done all the same: look before you try again.'])

  const again = sendNewPost()
  sent[1]?.answer()
  expect([await again, shown()]).toEqual([true, ' merhaba  a sent'])
  leaveNewPost()
  expect([shown(), freed]).toEqual(['written', ['a']])
})

test('nothing leaves before its photos are ready', async () => {
  changeNewPost({ text: 'merhaba' })
  setPicking(true)
  await sendNewPost()
  setPicking(false)
  expect([shown(), sent]).toEqual(['merhaba written', []])
})

test.each([
  ['other words', 'günaydın', 'merhaba\ngünaydın a written'],
  ['none', '', 'merhaba a written'],
  ['more words', 'merhaba, günaydın', 'merhaba, günaydın a written'],
])('a post that fails loses nothing, though %s stand in its place by then', async (_name, text, after) => {
  const done = sendWithPhoto()
  changeNewPost({ text })
  sent[0]?.answer(lost)
  await done
  expect([shown(), freed]).toEqual([after, []])
})

test('whoever leaves finds their post later, also when it was on its way and failed', async () => {
  changeNewPost({ text: ' merhaba ' })
  leaveNewPost()
  expect(shown()).toBe(' merhaba  written')

  const done = sendWithPhoto()
  leaveNewPost()
  sent[0]?.answer(lost)
  await done
  expect([shown(), freed]).toEqual([' merhaba  a written', []])
})

test.each([
  ['"Cancel"', cancelUpload],
  ['leaving', leaveNewPost],
])('%s stops the upload of a video, tells nothing, and keeps it as it stands by then', async (_name, stop) => {
  addVideo(file('film'))
  changeNewPost({ text: 'helo' })
  const done = sendNewPost()
  changeNewPost({ text: 'hello' })
  stop()
  expect([await done, shown(), told, freed]).toEqual([false, 'hello film written', [], []])
})

test('with the session ends what was written, also on its way', async () => {
  const done = sendWithPhoto()
  authEvents.emit('AUTH_LOGOUT')
  leaveNewPost()
  sent[0]?.answer(new ApiError('abandoned', ''))
  await done
  expect([shown(), told]).toEqual(['written', []])
})

test('once a whole video has gone out, neither "Cancel" nor leaving calls it back', async () => {
  addVideo(file('film'))
  const done = sendNewPost()
  progress?.(1)
  cancelUpload()
  leaveNewPost()
  sent[0]?.answer()
  expect([await done, told.length]).toEqual([true, 1])
})

test.each<[string, () => void, shown: string, freed: string[]]>([
  ['other words stay, without its photos', () => changeNewPost({ text: 'günaydın' }), 'günaydın written', ['a']],
  ['photos with a new one stay', () => changePhotos((photos) => [...photos, file('b')]), ' merhaba  a b written', []],
  ['a space less is no next one', () => changeNewPost({ text: 'merhaba' }), 'written', ['a']],
])('once a post has arrived, %s', async (_name, begin, after, gone) => {
  const done = sendWithPhoto()
  leaveNewPost()
  begin()
  sent[0]?.answer()
  // As its page does, from wherever they are.
  if (await done) dropNewPost()
  expect([shown(), freed, told.length]).toEqual([after, gone, 1])
})
