import type { Post, PostServerEvents } from '@protocol/feed'
import { expect, test } from 'vitest'
import { changePosts, type PostEvent, type Posts, setLiked, toPosts } from './postList'

const post: Post = { _id: 'a', content: 'Hi', stats: { likesCount: 3, commentsCount: 1, sharesCount: 2 } }
const bare: Post = { _id: 'b' }
const posts: Posts = [post, bare]
const people = { authorId: 'ayse', viewerId: 'can' }
const live = (update: PostServerEvents['live_post_update']): PostEvent => ({ event: 'live_post_update', ...update })

const likes = (likesCount: number) => ({ ...post.stats, likesCount })

test.each<[string, PostEvent, Posts]>([
  [
    'somebody’s like moves the count and not the heart',
    live({ type: 'like', postId: 'a', userId: 'emre', isLiked: true, newLikeCount: 9 }),
    [{ ...post, stats: likes(9) }, bare],
  ],
  [
    'one’s own, from another device, fills the heart',
    live({ type: 'like', postId: 'a', userId: 'can', isLiked: true, newLikeCount: 4 }),
    [{ ...post, isLikedByCurrentUser: true, stats: likes(4) }, bare],
  ],
  [
    'one’s own that says nothing of the heart',
    live(JSON.parse('{ "type": "like", "postId": "a", "userId": "can", "isLiked": null, "newLikeCount": 4 }')),
    [{ ...post, stats: likes(4) }, bare],
  ],
  [
    'a post without counts gets one',
    live({ type: 'share', postId: 'b', newShareCount: 1 }),
    [post, { ...bare, stats: { sharesCount: 1 } }],
  ],
  [
    'a comment',
    { event: 'comment_replied', postId: 'a', newCommentCount: 2 },
    [{ ...post, stats: { ...post.stats, commentsCount: 2 } }, bare],
  ],
  ['new words', live({ type: 'edit', postId: 'a', updatedContent: '' }), [{ ...post, content: '' }, bare]],
  ['gone', live({ type: 'delete', postId: 'a' }), [bare]],
  [
    'a new one stands first',
    live({ type: 'new_post', postId: 'c', userId: 'ayse', postContent: 'New', postHashtags: ['oyun'] }),
    [expect.objectContaining({ _id: 'c', content: 'New', hashtags: ['oyun'], timeAgo: 'just now' }), ...posts],
  ],
])('%s', (_name, event, after) => expect(changePosts(posts, event, people)).toEqual(after))

const comments = (event: 'comment_replied' | 'comment_deleted', newCommentCount?: number): PostEvent => ({
  ...{ event, postId: 'a', newCommentCount },
})
test.each<[string, PostEvent[], number]>([
  ['one more', [comments('comment_replied', 5)], 5],
  ['one more, uncounted', [comments('comment_replied'), comments('comment_replied', 0)], 3],
  ['none left', [comments('comment_deleted', 0)], 0],
  ['fewer, uncounted', [comments('comment_deleted'), comments('comment_deleted')], 0],
])('comments: %s', (_name, events, count) => {
  const after = events.reduce((list, event) => changePosts(list, event, people), posts)
  expect(after[0]?.stats).toEqual({ ...post.stats, commentsCount: count })
})

const inFeed = (update: PostServerEvents['live_post_update']) => changePosts(posts, live(update), { viewerId: 'can' })
test('in the feed a new post of anybody else stands first, with its author', () => {
  const event = { type: 'new_post', postId: 'c', userId: 'emre', userName: 'Emre Can', postPrivacy: 'friends' } as const
  const author = { _id: 'emre', username: 'emrecan', fullName: 'Emre Can' }
  expect(inFeed(event)).toMatchObject([{ _id: 'c', author, privacy: 'friends', images: [] }, post, bare])
  for (const userId of ['can', undefined]) expect(inFeed({ ...event, userId })).toBe(posts)

  const odd = { ...event, postContent: 5, postImages: [null], postVideos: 'none', postHashtags: null }
  expect(inFeed(odd as never)[0]).toMatchObject({ content: undefined, images: [], videos: [], hashtags: [] })
})

test.each<[string, PostEvent]>([
  ['a new one by somebody else', live({ type: 'new_post', postId: 'c', userId: 'emre' })],
  ['a new one that is there already', live({ type: 'new_post', postId: 'a', userId: 'ayse' })],
  ['the end of a post that isn’t there', live({ type: 'delete', postId: 'x' })],
  ['an event without a payload', live({})],
])('changes nothing: %s', (_name, event) => expect(changePosts(posts, event, people)).toBe(posts))

test('bad rows stop nothing', () => {
  const odd = [
    null,
    { content: 'no id' },
    { _id: 'a', images: null, videos: [null], hashtags: ['oyun', null] },
    { _id: 'b', content: 5, hashtags: 'oyun' },
  ]
  const empty = { images: [], videos: [] }
  expect(toPosts(odd as never)).toEqual([
    { _id: 'a', ...empty, hashtags: ['oyun'] },
    { _id: 'b', ...empty, hashtags: [] },
  ])
  expect(toPosts(null)).toEqual([])
})

test('a like that is refused steps back from the count of that moment', () => {
  const liked = changePosts([setLiked(post, true)], live({ type: 'like', postId: 'a', newLikeCount: 9 }), people)
  expect(liked.map((each) => setLiked(each, false).stats?.likesCount)).toEqual([8])
  expect(setLiked(bare, false)).toBe(bare)
})
