/*
 * Seeds the posts and serves the routes to list, write, like, share, edit and delete them. Reading
 * goes through one list function that pages what the viewer may see, and changes start with a
 * lookup under the same view. New posts are checked, then their files are saved, and only then are
 * they published. Shares and edits alter the stored post and then tell of it.
 */
import { filesUnder } from '../core/forms'
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { findPost, hashtagsIn, likePost, postsFor, publish, removePost, type StoredPost, tellOfPost } from './posts'
import { postRecord } from './records'
import { draftOf, privacyOf, wordsOf } from './rules'
import { samplePosts } from './samplePosts'
import { waitingPosts } from './waitingPosts'

const MOST_PHOTOS = 10
/** What was written may grow. */
const LONGEST_EDITED = 5000

/** What people write for others to see. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('postApproval', () => ({ isOn: false }))
  seed('posts', (all) => {
    const posts = [...samplePosts(all, clock.now()), ...waitingPosts(clock.now())]
    return new Map(posts.map((post) => [post._id, post]))
  })

  function list(viewerId: string, page: { page: string; limit: string }, isWanted?: (post: StoredPost) => boolean) {
    const { rows, pagination } = pageOf(postsFor(db, viewerId, isWanted), page)
    return { posts: rows.map((post) => postRecord(db, post, viewerId, clock.now())), pagination }
  }
  function findOwn(id: string, userId: string): StoredPost {
    // A post that the user may not see fails here already, so FORBIDDEN only reaches those who can
    // see it anyway.
    const post = findPost(db, id, userId)
    return post.authorId === userId ? post : refuse('FORBIDDEN', 'Only its author can do this.', 403)
  }

  route('GET /posts/feed', ({ user, params }) => list(user._id, params))
  route('GET /posts/user/:userId', ({ user, params }) =>
    list(user._id, params, ({ authorId }) => authorId === params.userId),
  )
  route('GET /posts/hashtag/:tag', ({ user, params }) => {
    const plain = (tag: string) => tag.toLocaleLowerCase('tr')
    return list(user._id, params, ({ hashtags }) => hashtags.some((tag) => plain(tag) === plain(params.tag)))
  })

  route('POST /posts', async ({ user, body }) => {
    // The draft and both checks come before the saving, so that a refused post leaves no files
    // behind.
    const draft = draftOf(service, user, body)
    const files = filesUnder('media', body)
    if (!draft.content && files.length === 0) refuse('VALIDATION_ERROR', 'A post needs words or photos.')
    if (files.length > MOST_PHOTOS) refuse('TOO_MANY_FILES', `At most ${MOST_PHOTOS} photos go together.`)
    // The files are saved side by side, but the images keep the order in which they were sent.
    // Waiting for all of them means that nobody gets a post whose pictures are not there yet.
    const images = await Promise.all(files.map(async (file) => ({ url: await saveFile(file, ['image']) })))
    const post = { ...draft, images }
    publish(service, post)
    return { post: postRecord(db, post, user._id, clock.now()) }
  })

  route('POST /posts/:id/like', ({ user, params }) =>
    likePost(service, findPost(db, params.id, user._id), user._id, true),
  )
  route('DELETE /posts/:id/like', ({ user, params }) =>
    likePost(service, findPost(db, params.id, user._id), user._id, false),
  )
  route('POST /posts/:id/share', ({ user, params }) => {
    const post = findPost(db, params.id, user._id)
    // Counts every share, also several by one person, unlike likes, which can be taken back.
    post.shares++
    tellOfPost(service, post, { type: 'share', newShareCount: post.shares })
  })

  route('PUT /posts/:id', ({ user, params, body }) => {
    const post = findOwn(params.id, user._id)
    // Photos alone are enough for a new post but not for an edit, which must bring words.
    const content = wordsOf(body.content, LONGEST_EDITED) || refuse('VALIDATION_ERROR', 'A post needs words.')
    // The hashtags are drawn from the new words again, as the hashtag list goes by them and not by
    // the content. Images, likes and comments stay untouched.
    Object.assign(post, { content, hashtags: hashtagsIn(content), privacy: privacyOf(body.privacy), isEdited: true })
    tellOfPost(service, post, { type: 'edit', updatedContent: content, isEdited: true })
  })
  route('DELETE /posts/:id', ({ user, params }) => removePost(service, findOwn(params.id, user._id)))
}
