/*
 * Runs comments against a real server, with requests from several visitors and a socket that
 * gathers the events. The three tests cover the life of a comment and its reply, what a block
 * hides, and the time limit for edits. Sockets must be connected before the first comment is
 * written, and each test stops its own server at the end.
 */
import type { PostComment } from '@protocol/feed'
import type { AppNotification } from '@protocol/notifications'
import { expect, test } from 'vitest'
import { signIn, startForTwo, type Visitor } from '../room/visitor'

const inbox = async (visitor: Visitor): Promise<AppNotification[]> =>
  (await visitor.send('GET', '/notifications?page=1&limit=20')).data.notifications

test('comments and replies count for everybody who sees the post, and only their author changes them', async () => {
  const { server, ayse, can } = await startForTwo()
  const { post } = (await ayse.send('POST', '/posts', { content: 'Merhaba', privacy: 'public' })).data
  const socket = can.connect()
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  const news: unknown[] = []
  // Each of these events carries one of the three values. The operator has to be ?? because the
  // count after the deletion is 0, which || would skip.
  socket.onAny((name, { newCommentCount, newLikeCount, updatedContent }) => {
    if (name.startsWith('comment_')) news.push([name, newCommentCount ?? newLikeCount ?? updatedContent])
  })
  const say = async (by: Visitor, content: string, parentCommentId?: string) => {
    const answer = await by.send('POST', `/posts/${post._id}/comments`, { content, parentCommentId })
    return { error: answer.error, comment: answer.data?.comment as PostComment }
  }

  const { comment } = await say(can, ' çok güzel ')
  const { comment: reply } = await say(ayse, 'Teşekkürler', comment._id)
  // A reply to a reply and a comment of mere spaces are both refused, and neither leaves a trace
  // in the news below.
  expect((await say(can, 'Rica ederim', reply._id)).error).toBe('VALIDATION_ERROR')
  expect((await say(can, '  ')).error).toBe('VALIDATION_ERROR')
  // One after the other, so that the counts arrive as 1 and then 2. The second like is Can's own,
  // and it shows up in no inbox below.
  for (const person of [ayse, can]) await person.send('POST', `/comments/${comment._id}/like`)

  const edit = (by: Visitor) => by.send('PUT', `/comments/${comment._id}`, { content: 'Çok güzel!' })
  // Ayse wrote the post but not the comment, and owning the post gives no right to edit what
  // others say there.
  expect((await edit(ayse)).error).toBe('FORBIDDEN')
  expect((await edit(can)).data.comment).toMatchObject({ content: 'Çok güzel!', isEdited: true })

  const list = async () => (await can.send('GET', `/posts/${post._id}/comments?page=1&limit=10`)).data.comments
  expect(await list()).toMatchObject([
    { content: 'Çok güzel!', stats: { likesCount: 2, repliesCount: 1 }, replies: [{ content: 'Teşekkürler' }] },
  ])
  await can.send('DELETE', `/comments/${comment._id}`)
  expect(await list()).toEqual([])
  // Events reach the socket in their own time, after the answers to the requests, so the list is
  // polled. The deletion takes the reply along, which brings the count from 2 straight to 0.
  await expect
    .poll(() => news)
    .toEqual([
      ['comment_replied', 1],
      ['comment_replied', 2],
      ['comment_liked', 1],
      ['comment_liked', 2],
      ['comment_updated', 'Çok güzel!'],
      ['comment_deleted', 0],
    ])

  const told = { relatedPost: post._id }
  expect((await inbox(ayse))[0]).toMatchObject({ type: 'comment_post', sender: { _id: can.id }, ...told })
  // The newest comes first: the like was given after the reply.
  expect(await inbox(can)).toMatchObject([
    { type: 'like_comment', sender: { _id: ayse.id }, ...told },
    { type: 'comment_reply', sender: { _id: ayse.id }, ...told },
  ])
  socket.disconnect()
  await server.stop()
})

test('between two who block each other no comment is read, nor what answers it', async () => {
  const { server, ayse, can } = await startForTwo()
  // A third person is needed: Zeynep blocks Can, while Ayse can still talk with both.
  const zeynep = await signIn(server.address, 'zeynep')
  const { post } = (await ayse.send('POST', '/posts', { content: 'Merhaba', privacy: 'public' })).data
  const say = async (by: Visitor, content: string, parentCommentId?: string): Promise<PostComment> =>
    (await by.send('POST', `/posts/${post._id}/comments`, { content, parentCommentId })).data.comment
  const socket = zeynep.connect()
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  const news: unknown[] = []
  socket.on('comment_replied', ({ content, newCommentCount }) => news.push([content, newCommentCount]))

  await zeynep.send('POST', `/users/${can.id}/block`)
  const { _id } = await say(can, 'çok güzel')
  await say(ayse, 'Teşekkürler', _id)
  await say(ayse, 'Başka?')
  // Zeynep hears neither Can's comment nor Ayse's answer to it, although she has not blocked Ayse.
  // Her count is 1 while the post holds three comments.
  await expect.poll(() => news).toEqual([['Başka?', 1]])
  const { comments } = (await zeynep.send('GET', `/posts/${post._id}/comments?page=1&limit=10`)).data
  expect(comments).toMatchObject([{ content: 'Başka?' }])
  // A hidden comment gives the same error as one that does not exist.
  expect((await zeynep.send('POST', `/comments/${_id}/like`)).error).toBe('COMMENT_NOT_FOUND')
  socket.disconnect()
  await server.stop()
})

test('a comment can be edited for 15 minutes', async () => {
  const { server, ayse, can } = await startForTwo()
  // Relies on the sample data, where Can has two comments below Ayse's first listed post, one on
  // each side of the limit.
  const { posts } = (await can.send('GET', `/posts/user/${ayse.id}?page=1&limit=1`)).data
  const { comments } = (await can.send('GET', `/posts/${posts[0]._id}/comments?page=1&limit=10`)).data
  const own: PostComment[] = comments.filter(({ author }: PostComment) => author?._id === can.id)
  const edits = own.map(({ _id }) => can.send('PUT', `/comments/${_id}`, { content: 'Neu' }))
  expect(own.map(({ timeAgo }) => timeAgo)).toEqual(['14m ago', '16m ago'])
  // Promise.all keeps the order of the requests, so the first result belongs to the comment of 14
  // minutes and the second to that of 16.
  expect((await Promise.all(edits)).map(({ error }) => error)).toEqual([undefined, 'EDIT_TIME_OVER'])
  await server.stop()
})
