import { ApiError } from '@protocol/apiError'
import type { PostComment } from '@protocol/feed'
import { QueryObserver } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { queryClient } from '@/core/queryClient'
import { expectCorrection, isLateCorrection } from '@/platform/screen/lateCorrection'
import { type Comments, noComments } from '../commentList'
import { changeDraft, draftOf, removeComment, saveEdit, sendComment } from './commentDrafts'
import { commentsKey, loadComments, tellComments } from './knownComments'

type Sent = { content: string; parentId?: string; answer: (outcome: PostComment | ApiError) => void }
const sent: Sent[] = []
const send = (content: string, parentId?: string) =>
  new Promise((resolve, reject) => {
    const answer = (outcome: PostComment | ApiError) =>
      outcome instanceof ApiError ? reject(outcome) : resolve({ comment: outcome })
    sent.push({ content, parentId, answer })
  })
vi.mock('@/platform/screen/lateCorrection', () => import('@/platform/screen/lateCorrection.ios'))
vi.mock('../passLevelGate', () => ({ passLevelGate: async () => true }))
vi.mock('../commentsApi', () => ({
  addComment: (_post: string, content: string, parentId?: string) => send(content, parentId),
  editComment: (_id: string, content: string) => send(content),
  getPostComments: async () => ({ comments: stored }),
}))
let stored: PostComment[] = []

const parent = { _id: 'a', author: {}, stats: { likesCount: 0, repliesCount: 0 }, replies: [] }
const shown = () => queryClient.getQueryData<Comments>(commentsKey('p'))?.list

beforeEach(() => {
  sent.length = 0
  stored = [parent]
  authEvents.emit('AUTH_LOGOUT')
  queryClient.setQueryDefaults(commentsKey('p'), { gcTime: Number.POSITIVE_INFINITY })
  queryClient.setQueryData<Comments>(commentsKey('p'), { ...noComments, list: [parent] })
})

test('a reply leaves once, and what is typed meanwhile is for the next one', async () => {
  changeDraft('p', { text: ' güzel ', replyTo: parent })
  const done = Promise.all([sendComment('p'), sendComment('p')])
  await expect.poll(() => sent.length).toBe(1)
  changeDraft('p', { text: ' güzel  ayrıca' })
  tellComments('p', { type: 'added', comment: { _id: 'a1', content: 'güzel', parentComment: 'a' } })
  sent[0]?.answer({ _id: 'a1', content: 'güzel' })
  await done
  expect(sent).toMatchObject([{ content: 'güzel', parentId: 'a' }])
  expect(shown()?.map(({ replies, stats }) => [replies.length, stats.repliesCount])).toEqual([[1, 1]])
  expect(draftOf('p')).toMatchObject({ text: 'ayrıca', replyTo: parent, isSending: false })
})

test('what an iPhone corrects as the field gets empty stays out of it, however late the answer', async () => {
  changeDraft('p', { text: 'on the potch' })
  // As the button does.
  expectCorrection()
  const done = sendComment('p')
  // People are quicker than the server.
  expect(isLateCorrection('on the potch!', 'on the potch')).toBe(false)
  await expect.poll(() => sent.length).toBe(1)
  sent[0]?.answer({ _id: 'a2', content: 'on the potch' })
  await done
  expect([draftOf('p').text, isLateCorrection('on the porch')]).toEqual(['', true])
})

test('what is refused is still there', async () => {
  changeDraft('p', { text: 'güzel', replyTo: parent, edited: { id: 'a', text: 'yeni' } })
  for (const attempt of [sendComment, saveEdit]) {
    const done = attempt('p')
    await expect.poll(() => sent.length).toBe(1)
    sent.pop()?.answer(new ApiError('refused', ''))
    await expect(done).rejects.toThrow(ApiError)
  }
  expect(draftOf('p')).toEqual({
    text: 'güzel',
    replyTo: parent,
    edited: { id: 'a', text: 'yeni' },
    isSending: false,
  })
})

test('new words whose answer got lost are saved all the same', async () => {
  changeDraft('p', { edited: { id: 'a', text: 'yeni' } })
  const done = saveEdit('p')
  await expect.poll(() => sent.length).toBe(1)
  sent[0]?.answer(new ApiError('timeout', ''))
  await expect.poll(() => sent.length).toBe(2)
  sent[1]?.answer({ _id: 'a', content: 'yeni' })
  await done
  expect([draftOf('p').edited, shown()?.[0]?.content]).toEqual([null, 'yeni'])
})

test.each([
  ['typed on', 'yeni söz', { id: 'a', text: 'yeni söz' }],
  ['said the same words once more', 'yeni', null],
])('who has %s while new words are being saved', async (_name, text, edited) => {
  changeDraft('p', { edited: { id: 'a', text: 'yeni' } })
  const done = saveEdit('p')
  await expect.poll(() => sent.length).toBe(1)
  changeDraft('p', { edited: { id: 'a', text } })
  sent[0]?.answer({ _id: 'a', content: 'yeni' })
  await done
  expect(draftOf('p').edited).toEqual(edited)
})

test('after a lost answer its words stay, nothing is sent again, and what has arrived shows', async () => {
  const list = new QueryObserver(queryClient, { queryKey: commentsKey('p'), queryFn: () => loadComments('p') })
  const close = list.subscribe(() => {})
  changeDraft('p', { text: 'güzel' })
  const done = sendComment('p')
  await expect.poll(() => sent.length).toBe(1)
  stored = [{ _id: 'a1', content: 'güzel' }, parent]
  sent[0]?.answer(new ApiError('network', '', { error: 'NO_ANSWER' }))
  await expect(done).rejects.toThrow(ApiError)
  await expect.poll(() => shown()?.[0]?.content).toBe('güzel')
  expect([sent.length, draftOf('p')]).toEqual([1, expect.objectContaining({ text: 'güzel', isSending: false })])
  close()
})

test('what was to be a reply stands for itself once its comment is removed', () => {
  changeDraft('p', { text: 'güzel', replyTo: parent })
  removeComment('p', 'a')
  expect(draftOf('p')).toMatchObject({ text: 'güzel', replyTo: null })
})

test('a reply to a comment that is gone keeps its words, and can stand for itself', async () => {
  changeDraft('p', { text: 'güzel', replyTo: parent })
  const done = sendComment('p')
  await expect.poll(() => sent.length).toBe(1)
  sent[0]?.answer(new ApiError('refused', '', { status: 404, error: 'COMMENT_NOT_FOUND' }))
  await expect(done).rejects.toThrow(ApiError)
  expect(draftOf('p')).toMatchObject({ text: 'güzel', replyTo: null })
})
