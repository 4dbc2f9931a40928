/*
 * Serves the routes for reading, liking, sharing, editing and deleting posts. Each request about a
 * single post first fetches it through `findPost` or `findOwn`, which settle whether this user may
 * go on; then the stored object is changed in place and `tellOfPost` carries the news to those who
 * may see it. Lists go through `list`, which filters and sorts before it cuts out a page.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { publicPerson } from '../people/publicPerson'
import { pageOf } from '../users/pages'
import { findPost, likePost, postRecord, postsFor, type StoredPost, tellOfPost } from './posts'
import { samplePosts } from './samplePosts'

/** What people write for others to see. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('posts', (all) => samplePosts(all, clock.now()))

  function list(viewerId: string, page: { page: string; limit: string }, isWanted: (post: StoredPost) => boolean) {
    // Paging comes after the check of who may see what, so hidden posts leave no gaps in a page.
    const { rows } = pageOf(postsFor(db, viewerId, isWanted), page)
    return { posts: rows.map((post) => postRecord(post, viewerId, clock.now())) }
  }
  function authorOf(postId: string) {
    const author = db.people.get(db.posts.get(postId)?.authorId ?? '')
    // `publicPerson` returns a Partial, in which `_id` may be missing; setting it again gives the
    // result a certain one.
    return author && { ...publicPerson(author), _id: author._id }
  }
  function findOwn(id: string, userId: string): StoredPost {
    // Whoever may not even see the post gets POST_NOT_FOUND from here, and FORBIDDEN is left for
    // those who see it but didn't write it.
    const post = findPost(db, id, userId)
    return post.authorId === userId ? post : refuse('FORBIDDEN', 'Only its author can do this.', 403)
  }

  route('GET /posts/user/:userId', ({ user, params }) =>
    list(user._id, params, ({ authorId }) => authorId === params.userId),
  )
  route('GET /posts/hashtag/:tag', ({ user, params }) => {
    // Turkish rules turn "MÜZİK" into "müzik", as the samples spell it. The general rules would
    // leave an extra dot mark after the i.
    const tag = params.tag.toLocaleLowerCase('tr')
    const { posts } = list(user._id, params, ({ hashtags }) => hashtags.includes(tag))
    return { posts: posts.map((post) => ({ ...post, author: authorOf(post._id) })) }
  })

  route('POST /posts/:id/like', ({ user, params }) =>
    likePost(service, findPost(db, params.id, user._id), user._id, true),
  )
  route('DELETE /posts/:id/like', ({ user, params }) =>
    likePost(service, findPost(db, params.id, user._id), user._id, false),
  )
  route('POST /posts/:id/share', ({ user, params }) => {
    const post = findPost(db, params.id, user._id)
    post.shares++
    tellOfPost(service, post, { type: 'share', newShareCount: post.shares })
  })

  route('PUT /posts/:id', ({ user, params, body: { content, privacy } }) => {
    const post = findOwn(params.id, user._id)
    if (!content?.trim()) refuse('VALIDATION_ERROR', 'A post needs words.')
    if (!['public', 'friends', 'private'].includes(privacy)) refuse('VALIDATION_ERROR', 'Who may see this post?')
    // This comes before the telling, so the new privacy decides who hears of the edit.
    Object.assign(post, { content, privacy })
    tellOfPost(service, post, { type: 'edit', updatedContent: content })
  })
  route('DELETE /posts/:id', ({ user, params }) => {
    const post = findOwn(params.id, user._id)
    // The object outlives its entry in the map, so `tellOfPost` can still work out who was able to
    // see it.
    db.posts.delete(post._id)
    tellOfPost(service, post, { type: 'delete' })
  })
}
