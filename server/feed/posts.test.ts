/*
 * Drives a running server as two visitors and checks from outside who may see, touch or hear of a
 * post, how the feed is cut into pages, and which level writing takes. Each test asks startForTwo
 * for a server and stops it at its end. The expected counts and orders come from the sample posts,
 * so a change to those can move the numbers here. Live news is collected from a socket, and polled
 * for because it arrives apart from the answers.
 */
import type { Post } from '@protocol/feed'
import { expect, test } from 'vitest'
import { signIn, startForTwo, type Visitor } from '../room/visitor'

/**
 * A page of 50 holds all of one person's sample posts (Ayşe has twelve), so nothing is missing
 * because of paging.
 */
const postsOf = async (viewer: Visitor, authorId: string): Promise<Post[]> =>
  (await viewer.send('GET', `/posts/user/${authorId}?page=1&limit=50`)).data.posts

test('posts and what happens to them reach only those who may see them', async () => {
  const { server, ayse, can } = await startForTwo()
  // News goes only to those who are connected, so the test waits for the connection before
  // anything happens.
  const socket = can.connect()
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  // Ayşe's own view is complete, pending and private posts included. This list is taken once and
  // is what Can's view is compared with later.
  const own = await postsOf(ayse, ayse.id)
  const news: unknown[] = []
  socket.on('live_post_update', ({ type, postId }) => {
    if (own.some(({ _id }) => _id === postId)) news.push([type, postId])
  })

  const find = (isIt: (post: Post) => boolean) => own.find(isIt)?._id ?? ''
  const pending = find(({ approvalStatus }) => approvalStatus === 'pending')
  const secret = find(({ privacy }) => privacy === 'private')
  const forFriends = find(({ privacy }) => privacy === 'friends')
  const seen = async () => (await postsOf(can, ayse.id)).map(({ _id }) => _id)
  // Keeps the order of `own`, the newest first: pending is 0.1 hours old, the one for friends 5,
  // the private one 74.
  const hiddenFrom = async () => {
    const ids = await seen()
    return own.filter(({ _id }) => !ids.includes(_id)).map(({ _id }) => _id)
  }
  const edit = (id: string) => ayse.send('PUT', `/posts/${id}`, { content: 'Neu', privacy: 'friends' })
  const comment = (by: Visitor, id: string) => by.send('POST', `/posts/${id}/comments`, { content: 'Selam' })

  expect(await hiddenFrom()).toEqual([pending, forFriends, secret])
  for (const id of [pending, forFriends, secret]) {
    // Ayşe may comment on her own post, which gives Can a comment that really exists to try his
    // like on.
    const { data } = await comment(ayse, id)
    const tries = [
      can.send('POST', `/posts/${id}/like`),
      can.send('GET', `/posts/${id}/comments?page=1&limit=10`),
      comment(can, id),
      can.send('POST', '/reports', { reportedPostId: id, category: 'spam', reason: 'Spam' }),
      can.send('POST', `/comments/${data.comment._id}/like`),
    ]
    // Promise.all keeps the order of `tries`, whichever answer comes first, so the refusal for the
    // comment stays last.
    const refusals = (await Promise.all(tries)).map(({ error }) => error)
    expect(refusals).toEqual([...Array(4).fill('POST_NOT_FOUND'), 'COMMENT_NOT_FOUND'])
  }
  // Can is no friend yet, so this edit must not reach him. The news expected below holds a single
  // 'edit', the one made after the friendship.
  await edit(forFriends)

  await can.send('POST', `/users/${ayse.id}/friend-request`)
  await ayse.send('POST', `/users/${can.id}/friend-request/accept`)
  expect(await hiddenFrom()).toEqual([pending, secret])
  // Both posts are now for friends. Can hears of the second edit only, since the first post still
  // waits for approval.
  for (const id of [pending, forFriends]) await edit(id)
  // The second like changes nothing and so may not send news again.
  for (const _twice of [1, 2]) await can.send('POST', `/posts/${forFriends}/like`)
  await ayse.send('DELETE', `/posts/${secret}`)
  // Approval turns the pending post into a 'new_post' for Can, who sees it because the edit above
  // opened it to friends.
  await server.control.press('Approve waiting posts')
  await expect
    .poll(() => news)
    .toEqual([
      ['edit', forFriends],
      ['like', forFriends],
      ['new_post', pending],
    ])
  // The private post is deleted by now, but it still stands in `own` and so counts as hidden.
  expect(await hiddenFrom()).toEqual([secret])

  expect((await can.send('PUT', `/posts/${forFriends}`, { content: 'Mine', privacy: 'public' })).error).toBe(
    'FORBIDDEN',
  )
  expect((await can.send('DELETE', `/posts/${forFriends}`)).error).toBe('FORBIDDEN')
  await ayse.send('POST', `/users/${can.id}/block`)
  expect([await seen(), await postsOf(ayse, can.id)]).toEqual([[], []])
  socket.disconnect()
  await server.stop()
})

test('the feed shows each post once, of twenty people, and the newest first', async () => {
  const { server, ayse, can } = await startForTwo()
  const pageOf = async (page: number): Promise<{ posts: Post[]; pagination: { hasMore: boolean } }> =>
    (await can.send('GET', `/posts/feed?page=${page}&limit=20`)).data
  // Three full pages of 20 and a last one of 5 make the 65 posts Can may see.
  const pages = await Promise.all([1, 2, 3, 4].map(pageOf))
  const posts = pages.flatMap((page) => page.posts)

  expect(pages.map(({ pagination }) => pagination.hasMore)).toEqual([true, true, true, false])
  // As many different ids as posts means that no post stands on two pages.
  expect([posts.length, new Set(posts.map(({ _id }) => _id)).size]).toEqual([65, 65])
  expect(new Set(posts.map(({ author }) => author?._id)).size).toBe(20)

  const form = new FormData()
  for (const [name, value] of Object.entries({ content: ' merhaba #müzik #şarkı! ', privacy: 'public' })) {
    form.append(name, value)
  }
  const photo = await (await fetch(`${server.address}art/avatar/can.webp`)).blob()
  // Two files under the same field name must become two pictures of one post.
  for (const name of ['one.webp', 'two.webp']) form.append('media', photo, name)
  await ayse.send('POST', '/posts', form)
  expect((await pageOf(1)).posts[0]).toMatchObject({
    content: 'merhaba #müzik #şarkı!',
    hashtags: ['müzik', 'şarkı'],
    images: [{ url: expect.stringContaining('/files/') }, { url: expect.stringContaining('/files/') }],
    timeAgo: 'just now',
  })
  await server.stop()
})

test('whoever has too low a level can neither post nor comment, and may as soon as they have it', async () => {
  const { server, can } = await startForTwo()
  const nehir = await signIn(server.address, 'nehir')
  const post = { content: 'Merhaba', privacy: 'public' }
  const [first] = await postsOf(nehir, can.id)
  const write = async () =>
    Promise.all([
      nehir.send('POST', '/posts', post),
      nehir.send('POST', `/posts/${first?._id}/comments`, { content: 'Merhaba' }),
    ])

  for (const answer of await write()) {
    expect(answer).toMatchObject({ error: 'LEVEL_TOO_LOW', data: { required: 30, current: 0 } })
  }
  await server.control.press('Level of somebody', { person: 'nehir', level: 30 })
  // Level 30 is just enough where 30 is required, and the change counts for the very next request.
  expect((await write()).map(({ status }) => status)).toEqual([200, 200])
  await server.stop()
})
