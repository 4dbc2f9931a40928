/*
 * Keeps the feed busy with simulated people: three timed bots like, comment and publish, and a
 * hook on new comments lets one of them answer a real person. Likes and remarks go through a
 * helper that picks a recent approved post and lets the chosen person act only if they may see it.
 * Answers wait on the service clock, so they check the state again when their time comes.
 */
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { addComment, onComment, type StoredComment } from './comments'
import { invent } from './invent'
import { likePost, maySee, publish, type StoredPost } from './posts'
import { answers, remarks } from './sampleComments'

const ANSWER_MS = 3000
/** What is older, nobody looks at any more. */
const READ = 40

/** Simulated people post, like and comment now and then, and answer whoever says something. */
export const area: Area = (service) => {
  const { bots, clock, db } = service

  const somebody = (): string => anyOf([...db.crowd.keys()]) ?? ''
  /** Somebody at a post that they may see. */
  function atPost(run: (post: StoredPost, userId: string) => void) {
    // Waiting posts are dropped before the newest 40 are cut out, so a long queue of them cannot
    // push out what people see.
    const shown = [...db.posts.values()].filter(({ approvalStatus }) => approvalStatus === 'approved')
    const latest = shown.toSorted((one, other) => other.at - one.at).slice(0, READ)
    const [post, userId] = [anyOf(latest), somebody()]
    if (post && maySee(db, post, userId)) run(post, userId)
  }
  const say = (post: StoredPost, authorId: string, lines: readonly string[], parentId?: string) =>
    addComment(service, post, { authorId, content: anyOf(lines) ?? '', parentId })

  bots.add(
    () => 4000 + Math.random() * 12_000,
    () => atPost((post, userId) => likePost(service, post, userId, true)),
  )
  bots.add(
    () => 15_000 + Math.random() * 30_000,
    () => atPost((post, userId) => say(post, userId, remarks)),
  )
  bots.add(
    () => 60_000 + Math.random() * 120_000,
    () => publish(service, invent(db, somebody(), clock.now())),
  )

  const isThere = (post: StoredPost, comment: StoredComment) =>
    db.posts.get(post._id) === post && post.comments.includes(comment)
  onComment(service, ({ post, comment }) => {
    // The answer below is itself a new comment and comes back through this hook. Without the check
    // on its author the crowd would answer itself without end.
    if (db.crowd.has(comment.authorId) || !bots.isAwake()) return
    clock.at(clock.now() + ANSWER_MS, () => {
      // The author, if it is one of them.
      const guest = db.crowd.has(post.authorId) ? post.authorId : somebody()
      // In the meantime the post or the comment may have been deleted, or a block may hide the
      // post from the guest.
      if (!bots.isAwake() || !isThere(post, comment) || !maySee(db, post, guest)) return
      // Replies cannot be answered, so the answer to a reply goes below the comment that the reply
      // belongs to.
      say(post, guest, answers, comment.parentId ?? comment._id)
    })
  })
}
