import { ApiError } from '@protocol/apiError'
import type { PostComment } from '@protocol/posts'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { queryClient } from '@/core/queryClient'
import { type Comments, noComments } from '../commentList'
import { changeDraft, draftOf, saveEdit, sendComment } from './commentDrafts'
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
}))

const parent = { _id: 'a', author: {}, stats: { likesCount: 0, repliesCount: 0 }, replies: [] }
const shown = () => queryClient.getQueryData<Comments>(commentsKey('p'))?.list

beforeEach(() => {
  sent.length = 0
  authEvents.emit('AUTH_LOGOUT')
  queryClient.setQueryDefaults(commentsKey('p'), { gcTime: Number.POSITIVE_INFINITY })
  queryClient.setQueryData<Comments>(commentsKey('p'), { ...noComments, list: [parent] })
})

test('a reply leaves once, and what is typed meanwhile is for the next one', async () => {
  changeDraft('p', { text: ' güzel ', replyTo: parent })
  const done = Promise.all([sendComment('p'), sendComment('p')])
  await expect.poll(() => sent.length).toBe(1)
  changeDraft('p', { text: 'ayrıca' })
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
    sent.pop()?.answer(new ApiError('network', ''))
    expect(await done).toBe(false)
  }
  expect(draftOf('p')).toEqual({
    text: 'güzel',
    replyTo: parent,
    edited: { id: 'a', text: 'yeni' },
    isSending: false,
  })
})
