/*
 * Checks over HTTP and a live socket who can read a post and who hears of its changes. Ayşe has
 * posts of every privacy and one that waits for approval; Can reads her page before and after they
 * become friends, while `news` gathers what his socket receives. The steps build on each other, so
 * their order matters.
 */
import type { Post } from '@protocol/posts'
import { expect, test } from 'vitest'
import { startForTwo, type Visitor } from '../rooms/visitor'

const postsOf = async (viewer: Visitor, authorId: string): Promise<Post[]> =>
  (await viewer.send('GET', `/posts/user/${authorId}?page=1&limit=50`)).data.posts

test('posts and what happens to them reach only those who may see them', async () => {
  const { server, ayse, can } = await startForTwo()
  const socket = can.connect()
  // Without this wait, updates could be sent before Can counts as connected.
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  const news: unknown[] = []
  socket.on('live_post_update', ({ type, postId }) => news.push([type, postId]))

  const own = await postsOf(ayse, ayse.id)
  const find = (isIt: (post: Post) => boolean) => own.find(isIt)?._id ?? ''
  const pending = find(({ approvalStatus }) => approvalStatus === 'pending')
  const secret = find(({ privacy }) => privacy === 'private')
  const forFriends = find(({ privacy }) => privacy === 'friends')
  const seen = async () => (await postsOf(can, ayse.id)).map(({ _id }) => _id)
  // Keeps the order of `own`, the newest first, which is why the expected lists name the pending
  // post before the one for friends and the private one.
  const hiddenFrom = async () => {
    const ids = await seen()
    return own.filter(({ _id }) => !ids.includes(_id)).map(({ _id }) => _id)
  }
  const edit = (id: string) => ayse.send('PUT', `/posts/${id}`, { content: 'Neu', privacy: 'friends' })

  expect(await hiddenFrom()).toEqual([pending, forFriends, secret])
  expect((await can.send('POST', `/posts/${forFriends}/like`)).error).toBe('POST_NOT_FOUND')
  // Can isn't a friend yet, so this edit must not show up in `news`.
  await edit(forFriends)

  await can.send('POST', `/users/${ayse.id}/friend-request`)
  await ayse.send('POST', `/users/${can.id}/friend-request/accept`)
  expect(await hiddenFrom()).toEqual([pending, secret])
  // The edit makes the pending post one for friends too, but it still waits, so only the second
  // edit reaches Can.
  for (const id of [pending, forFriends]) await edit(id)
  // The second like changes nothing and must not be told again.
  for (const _twice of [1, 2]) await can.send('POST', `/posts/${forFriends}/like`)
  await ayse.send('DELETE', `/posts/${secret}`)
  // Updates travel by socket, apart from the HTTP answers, so they may arrive a little later.
  await expect
    .poll(() => news)
    .toEqual([
      ['edit', forFriends],
      ['like', forFriends],
    ])

  // Can sees the post by now, hence FORBIDDEN and not POST_NOT_FOUND.
  expect((await can.send('PUT', `/posts/${forFriends}`, { content: 'Mine', privacy: 'public' })).error).toBe(
    'FORBIDDEN',
  )
  expect((await can.send('DELETE', `/posts/${forFriends}`)).error).toBe('FORBIDDEN')
  socket.disconnect()
  await server.stop()
})
