/*
 * Gives the operator controls for the feed: writing and commenting in somebody's name, approval of
 * waiting posts, levels, and load in the form of many posts or steady likes. Most of them go
 * through the same functions as the bots or the staff, so readers and hooks hear of the result.
 * The bulk control is different and writes straight into the posts map. The only state kept
 * between runs is the way to stop the timer for likes.
 */
import type { Area } from '../core/service'
import { shortName } from '../core/shortName'
import { anyOf } from '../room/guests'
import { decide } from './approval'
import { addComment } from './comments'
import { invent, kinds } from './invent'
import { likePost, maySee, postsFor, publish } from './posts'

/** Half with photos, a fifth with videos. */
const manyKinds = ['train', 'photos', 'text', 'photos', 'photos', 'cat', 'photos', 'text', 'photos', 'text'] as const

/** What the operator makes happen with posts. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const area = 'Posts'

  control.add({
    area,
    label: 'Write a post',
    fields: () => ({
      kind: kinds,
      photos: 3,
      words: '',
      privacy: ['public', 'friends', 'private'] as const,
      waitsForApproval: false,
    }),
    runFor(user, { privacy, waitsForApproval, ...wanted }) {
      const approvalStatus = waitsForApproval ? 'pending' : 'approved'
      publish(service, { ...invent(db, user._id, clock.now(), wanted), privacy, approvalStatus })
    },
  })
  control.add({
    area,
    label: 'Comment on the newest post',
    fields: () => ({
      of: [...db.people.values()].filter(({ _id }) => !db.crowd.has(_id)).map(shortName),
      words: 'Çok güzel 😍',
      asReply: false,
    }),
    runFor(user, { of, words, asReply }) {
      // The form offers short names and not ids, so authors are matched by name, and people who
      // share a short name all match.
      const isTheirs = (authorId: string) => shortName(db.people.get(authorId) ?? user) === of
      const [post] = postsFor(db, user._id, ({ authorId }) => isTheirs(authorId))
      // Looks for the latest comment that is no reply, because addComment refuses answers to
      // replies. If there is none, the words become an ordinary comment.
      const parentId = asReply ? post?.comments.findLast((comment) => !comment.parentId)?._id : undefined
      if (post) addComment(service, post, { authorId: user._id, content: words, parentId })
    },
  })

  control.add({
    area,
    label: 'New posts wait for approval',
    fields: () => ({ wait: db.postApproval.isOn }),
    run: ({ wait }) => {
      db.postApproval.isOn = wait
    },
  })
  const decideAll = (isApproved: boolean) => () => {
    // Collected before the first decision, since decide changes the status that this filter reads
    // and takes refused posts away.
    const waiting = [...db.posts.values()].filter(({ approvalStatus }) => approvalStatus === 'pending')
    return Promise.all(waiting.map((post) => decide(service, post, isApproved)))
  }
  control.add({ area, label: 'Approve waiting posts', run: decideAll(true) })
  control.add({ area, label: 'Refuse waiting posts', run: decideAll(false) })

  control.add({
    area,
    label: 'Level for posts',
    fields: () => ({ level: db.settings.features?.postsMinLevel ?? 0 }),
    run: ({ level }) => {
      // The other features are copied over, so that only the level changes, also when no features
      // were set before.
      db.settings.features = { ...db.settings.features, postsMinLevel: level }
    },
  })
  control.add({
    area,
    label: 'Level of somebody',
    fields: () => ({ level: 30 }),
    runFor: (user, { level }) => {
      user.levelInfo = { ...user.levelInfo, wealthLevel: level }
      // Their points begin anew, with what the level needs.
      db.points.delete(user._id)
    },
  })

  control.add({
    area,
    label: 'Many posts',
    fields: () => ({ count: 300 }),
    run({ count }) {
      const guests = [...db.crowd.keys()]
      // The same ones again, so that few have to be drawn.
      const known = [...db.posts.values()].flatMap(({ images = [] }) => (images.length > 0 ? [images] : []))
      // Kinds and guests take turns, and each post is a second older than the one before. With 300
      // posts that makes 150 with photos, 60 with videos and 90 with words alone, the oldest 299
      // seconds back.
      for (let i = 0; i < count; i++) {
        const kind = manyKinds[i % manyKinds.length]
        const hasPhotos = kind === 'photos'
        // Photo posts are asked for as text, so that invent makes up no new picture addresses; the
        // images of a known post are put in below.
        const wanted = { kind: hasPhotos ? 'text' : kind } as const
        const post = invent(db, guests[i % guests.length] ?? '', clock.now() - i * 1000, wanted)
        db.posts.set(post._id, hasPhotos ? { ...post, images: anyOf(known) } : post)
      }
    },
  })

  // Does nothing until a timer runs, so the first run can call it like any later one.
  let stopLikes = () => {}
  control.add({
    area,
    label: 'Likes per second',
    fields: () => ({ count: 20 }),
    run({ count }) {
      // The old timer ends first, so that two never run side by side. A count of zero therefore
      // just stops the likes.
      stopLikes()
      if (count <= 0) return
      const guests = [...db.crowd.keys()]
      // A count of 20 gives a like every 50 ms. Thanks to unref the timer does not keep the
      // process alive.
      const timer = setInterval(() => {
        const [post, guest = ''] = [anyOf([...db.posts.values()]), anyOf(guests)]
        // Whoever likes the post already takes the like back, so there is still something to do
        // when every guest has been there.
        if (post && maySee(db, post, guest)) likePost(service, post, guest, !post.likedBy.has(guest))
      }, 1000 / count).unref()
      stopLikes = () => clearInterval(timer)
    },
  })
}
