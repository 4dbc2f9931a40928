/*
 * Turns pending posts, pictures, covers, nicknames and backgrounds into queue entries for the
 * staff. An entry has an id, a row to show and a decide function bound to the stored object;
 * building it changes nothing. Pictures, covers and nicknames go by the id of their person or
 * room, so their entries also carry the value under decision in seen.
 */
import type { PendingAvatar, PendingCover, PendingNickname, PendingTheme, StaffPost } from '@protocol/staffQueues'
import { decidePicture } from '../../auth/approvals'
import { decideNickname } from '../../auth/nicknames'
import { dateOf } from '../../core/dateOf'
import { longestFirst } from '../../core/longestFirst'
import type { Service } from '../../core/service'
import { decide } from '../../feed/approval'
import type { StoredPost } from '../../feed/posts'
import { decideBackground } from '../../room/looks/backgrounds'
import { settleCover } from '../../room/looks/covers'
import { uploader } from './uploader'
import type { Waiting } from './waiting'

// What people want to show. Whoever has waited longest comes first, in all of them.

export const staffPost = (service: Service, { _id, at, authorId, content, images, videos }: StoredPost): StaffPost => ({
  ...{ _id, content, images, videos, createdAt: dateOf(at) },
  author: uploader(service, service.db.people.get(authorId)),
})

/**
 * Posts carry their own at and are sorted before they become entries. The queues below sort the
 * finished entries, which is why each of those has an at.
 */
export const waitingPosts = (service: Service): Waiting<StaffPost>[] =>
  longestFirst([...service.db.posts.values()].filter(({ approvalStatus }) => approvalStatus === 'pending')).map(
    (post) => ({
      id: post._id,
      row: staffPost(service, post),
      // The decide called here is the imported function. A property is not in scope inside its own
      // object, so this doesn't call itself.
      decide: (isApproved, reason) => decide(service, post, isApproved, reason),
    }),
  )

export function waitingPictures(service: Service): Waiting<PendingAvatar>[] {
  const { approvals, people } = service.db
  return longestFirst(
    [...approvals.pictures].flatMap(([id, url]) => {
      const user = people.get(id)
      // An empty array vanishes in flatMap, so a picture whose owner is not stored neither shows
      // up nor counts.
      if (!user) return []
      // The time is kept on the person as text, apart from the address in approvals. The row shows
      // the text, and Date.parse makes the number to sort by.
      const submittedAt = user.pendingProfilePictureAt ?? ''
      return {
        ...{ id, seen: url, at: Date.parse(submittedAt) },
        row: { user: uploader(service, user), pending: { url, submittedAt } },
        // decidePicture gets the person and not the address, so seen is what tells which picture
        // was meant.
        decide: (isApproved: boolean, reason: string) => decidePicture(service, user, isApproved, reason),
      }
    }),
  )
}

export const waitingCovers = (service: Service): Waiting<PendingCover>[] =>
  longestFirst(
    [...service.db.rooms.values()].flatMap((room) => {
      // The row carries both the room's coverImage and the waiting one, so the two can be shown
      // side by side.
      const { _id, coverImage, host, pendingCover, roomName, roomTag } = room
      if (!pendingCover) return []
      const { image: url, since: at } = pendingCover
      return {
        ...{ id: _id, seen: url, at },
        row: {
          room: { _id, roomName, roomTag, coverImage },
          host: uploader(service, host),
          pending: { url, submittedAt: dateOf(at) },
        },
        decide: (isApproved: boolean, reason: string) => settleCover(service, room, isApproved, reason),
      }
    }),
  )

export function waitingNicknames(service: Service): Waiting<PendingNickname>[] {
  const { nicknameChanges, people } = service.db
  return longestFirst(
    [...nicknameChanges].flatMap(([id, changes]) => {
      const user = people.get(id)
      // The first pending change is taken, so a person gives at most one entry and their id is
      // enough to find it.
      const pending = changes.find(({ status }) => status === 'pending')
      if (!user || !pending) return []
      const { at, newName: name } = pending
      // The history covers all changes of the person, the pending one included, with at turned
      // into createdAt.
      return {
        ...{ id, seen: name, at },
        row: {
          user: uploader(service, user),
          pending: { name, submittedAt: dateOf(at) },
          history: changes.map(({ at: changedAt, ...change }) => ({ ...change, createdAt: dateOf(changedAt) })),
        },
        decide: (isApproved: boolean, reason: string) => decideNickname(service, user, isApproved, reason),
      }
    }),
  )
}

export function waitingBackgrounds(service: Service): Waiting<PendingTheme>[] {
  const { backgrounds, people } = service.db
  // Backgrounds are stored in one list per owner. Flattening them keeps the owner's id beside
  // each, since both uploader and decideBackground need it.
  const all = [...backgrounds].flatMap(([ownerId, own]) => own.map((background) => ({ ownerId, background })))
  return longestFirst(
    all
      .filter(({ background }) => background.status === 'pending')
      .map(({ background, ownerId }) => {
        const { _id, createdAt = '', imageUrl } = background
        // The owner may not be found. Unlike a picture, the background stays in the queue then,
        // which is why the fields below are read with ?. from user.
        const user = uploader(service, people.get(ownerId))
        // The imageKey is whatever follows the last slash: art/sea.webp gives sea.webp. Without an
        // imageUrl it is undefined.
        return {
          ...{ id: _id, at: Date.parse(createdAt) },
          row: {
            ...{ _id, createdAt, imageUrl, imageKey: imageUrl?.split('/').at(-1), user },
            ...{ username: user?.username, playerId: user?.playerId, vipLevel: user?.vipLevel },
          },
          decide: (isApproved: boolean, reason: string) =>
            decideBackground(service, ownerId, background, isApproved, reason),
        }
      }),
  )
}
