import type { PostComment } from '@protocol/feed'
import { expect, test } from 'vitest'
import { type CommentNews, changeComments, noComments, type ShownComment } from './commentList'

const comment = (_id: string, more: Partial<PostComment> = {}): PostComment => ({ _id, content: _id, ...more })
const reply = (_id: string, parentComment: string) => comment(_id, { parentComment })
const answer = [comment('a', { stats: { likesCount: 3 }, replies: [reply('a1', 'a')] }), comment('b')]
const loaded: CommentNews = { type: 'loaded', comments: answer }

/** "a♥4(a2 a1) b" */
const draw = (list: readonly ShownComment[]): string =>
  list
    .map(({ content, stats, isLikedByCurrentUser, replies }) => {
      const heart = isLikedByCurrentUser ? '♥' : ''
      const likes = stats.likesCount || ''
      const answers = replies.length > 0 ? `(${draw(replies)})` : ''
      return `${content}${heart}${likes}${answers}${stats.repliesCount === replies.length ? '' : '!'}`
    })
    .join(' ')

const play = (...news: CommentNews[]) => draw(news.reduce(changeComments, noComments).list)

test.each<[string, CommentNews[], string]>([
  ['the server’s order', [loaded], 'a3(a1) b'],
  ['an event, then the answer to it', [loaded, added('c'), added('c')], 'c a3(a1) b'],
  ['a reply counts once', [loaded, added('a2', 'a'), added('a2', 'a')], 'a3(a2 a1) b'],
  ['an answer to a comment that isn’t shown', [loaded, added('x1', 'x')], 'a3(a1) b'],
  [
    'what comes while the list is on its way',
    [loaded, asked(), added('c'), added('b1', 'b'), loaded],
    'c a3(a1) b(b1)',
  ],
  ['what the next answer no longer has', [loaded, added('c'), asked(), loaded], 'a3(a1) b'],
  ['gone, and named again', [loaded, removed('b'), added('b'), loaded], 'a3(a1)'],
  ['gone before anybody knew it', [removed('a1'), loaded], 'a3 b'],
  ['a comment takes its replies along', [loaded, removed('a')], 'b'],
  ['gone twice', [loaded, removed('a1'), removed('a1')], 'a3 b'],
  ['an own like, then its event', [loaded, liked('a', true), liked('a', true, 4)], 'a♥4(a1) b'],
  ['an own like that is refused', [loaded, liked('a', true), liked('a', false)], 'a3(a1) b'],
  ['somebody’s like leaves the own heart', [loaded, liked('a1', undefined, 2)], 'a3(a12) b'],
  ['new words', [loaded, { type: 'edited', id: 'a1', content: 'new' }], 'a3(new) b'],
  ['rows that are null', [{ type: 'loaded', comments: [null, comment('a', { replies: null, stats: null })] }], 'a'],
])('%s', (_name, news, shown) => expect(play(...news)).toBe(shown))

test('news that change nothing draw nothing again', () => {
  const comments = changeComments(noComments, loaded)
  for (const news of [
    liked('x', true),
    added('a'),
    removed(undefined),
    { type: 'edited', id: 'x', content: '' } as const,
  ]) {
    expect(changeComments(comments, news)).toBe(comments)
  }
})

function added(_id: string, parentComment?: string): CommentNews {
  return { type: 'added', comment: comment(_id, { parentComment }) }
}
function asked(): CommentNews {
  return { type: 'asked' }
}
function removed(id: string | undefined): CommentNews {
  return { type: 'removed', id }
}
function liked(id: string, isLiked?: boolean, count?: number): CommentNews {
  return { type: 'liked', id, isLiked, count }
}
