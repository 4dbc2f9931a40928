import { ApiError } from '@protocol/apiError'
import type { PostComment } from '@protocol/feed'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { queryClient } from '@/core/queryClient'
import { kv } from '@/platform/storage/kv'
import { type Comments, noComments } from '../commentList'
import { changeDraft, draftOf, removeComment, saveEdit, sendComment } from './commentDrafts'
import { commentsKey, tellComments } from './knownComments'

type Sent = { content: string; parentId?: string; answer: (outcome: PostComment | ApiError) => void }
const sent: Sent[] = []
const send = (content: string, parentId?: string) =>
  new Promise((resolve, reject) => {
    const answer = (outcome: PostComment | ApiError) =>
      outcome instanceof ApiError ? reject(outcome) : resolve({ comment: outcome })
    sent.push({ content, parentId, answer })
  })
vi.mock('../passLevelGate', () => ({ passLevelGate: async () => true }))
vi.mock('../commentsApi', () => ({
  addComment: (_post: string, content: string, parentId?: string) => send(content, parentId),
  editComment: (_id: string, content: string) => send(content),
  getPostComments: async () => (stored ? { comments: stored } : Promise.reject(new ApiError('network', ''))),
}))
/** Null: the list can't be had. */
let stored: PostComment[] | null = []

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
  expect(await done).toEqual([true, true])
  expect(sent).toMatchObject([{ content: 'güzel', parentId: 'a' }])
  expect(shown()?.map(({ replies, stats }) => [replies.length, stats.repliesCount])).toEqual([[1, 1]])
  expect(draftOf('p')).toMatchObject({ text: 'ayrıca', replyTo: parent, isSending: false })
})

test('what is refused is still there', async () => {
  changeDraft('p', { text: 'güzel', replyTo: parent, edited: { id: 'a', text: 'yeni' } })
  for (const attempt of [sendComment, saveEdit]) {
    const done = attempt('p')
    await expect.poll(() => sent.length).toBe(1)
    sent.pop()?.answer(new ApiError('refused', ''))
    expect(await done).toBe(false)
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
  expect([await done, draftOf('p').edited, shown()?.[0]?.content]).toEqual([true, null, 'yeni'])
})

test('lost on its way back, a comment is looked for; lost again, its new words replace the old ones', async () => {
  vi.spyOn(kv, 'get').mockResolvedValue(JSON.stringify({ _id: 'me' }))
  const lost = new ApiError('timeout', '')
  const mine = { _id: 'a1', author: { _id: 'me' }, content: 'güzel', createdAt: new Date(0).toISOString() }
  stored = [mine, parent]
  changeDraft('p', { text: 'güzel' })
  let done = sendComment('p')
  await expect.poll(() => sent.length).toBe(1)
  sent[0]?.answer(lost)
  // The old one in the same words isn't it.
  expect(await done).toBe(false)

  changeDraft('p', { text: 'güzeldi' })
  done = sendComment('p')
  await expect.poll(() => sent.length).toBe(2)
  sent[1]?.answer({ _id: 'a2', content: 'güzel' })
  await expect.poll(() => sent[2]?.content).toBe('güzeldi')
  sent[2]?.answer({ _id: 'a2', content: 'güzeldi' })
  expect([await done, draftOf('p').text]).toEqual([true, ''])

  changeDraft('p', { text: 'evet' })
  done = sendComment('p')
  await expect.poll(() => sent.length).toBe(4)
  stored = [{ ...mine, _id: 'a3', content: 'evet', createdAt: new Date(Date.now() + 1000).toISOString() }, parent]
  sent[3]?.answer(lost)
  expect([await done, draftOf('p').text, shown()?.[0]?.content]).toEqual([true, '', 'evet'])
})

test('what its event has already shown has not failed, though neither answer nor list can be had', async () => {
  vi.spyOn(kv, 'get').mockResolvedValue(JSON.stringify({ _id: 'me' }))
  stored = null
  changeDraft('p', { text: 'güzel' })
  const done = sendComment('p')
  await expect.poll(() => sent.length).toBe(1)
  const createdAt = new Date(Date.now() + 1000).toISOString()
  tellComments('p', { type: 'added', comment: { _id: 'a1', author: { _id: 'me' }, content: 'güzel', createdAt } })
  sent[0]?.answer(new ApiError('timeout', ''))
  expect([await done, draftOf('p').text]).toEqual([true, ''])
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
  expect([await done, draftOf('p')]).toEqual([false, expect.objectContaining({ text: 'güzel', replyTo: null })])
})
