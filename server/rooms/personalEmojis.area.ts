/*
 * Keeps the emojis that people upload or take over from others. The emojis lie in one map by id,
 * and each person has a set of ids, so one emoji can be in many lists. An upload makes a new entry
 * and puts it in the uploader's list, while taking adds the id of an approved one. Control actions
 * make the next upload wait, and later approve or delete those that wait.
 */
import { randomUUID } from 'node:crypto'
import type { PersonalEmoji } from '@protocol/emojis'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { ownEmojis } from './reactions'

const MOST = 10

const samples: PersonalEmoji[] = [
  { _id: 'fox', name: 'Fox', imageUrl: '/art/emoji/1f98a.webp', status: 'approved' },
  { _id: 'unicorn', name: 'Unicorn', imageUrl: '/art/emoji/1f984.webp', status: 'approved' },
]

/** Emojis of people's own: GIFs that they upload, or take over from others. */
export const area: Area = ({ control, db, route, seed }) => {
  seed('personalEmojis', () => new Map(samples.map((emoji) => [emoji._id, emoji])))
  seed('emojiLists', () => new Map())
  // One flag for everybody: the next upload that gets through uses it up, whoever sends it.
  let nextWaits = false

  // Builds a new set from the old one, so somebody without a list gets one, and an id that is
  // there already is not doubled.
  const keep = (userId: string, id: string) =>
    db.emojiLists.set(userId, new Set([...(db.emojiLists.get(userId) ?? []), id]))
  const refuseFullList = (userId: string) => {
    if (ownEmojis(db, userId).length >= MOST) refuse('EMOJI_QUOTA_FULL', 'The list is full.')
  }

  route('GET /emoji/personal/mine', ({ user }) => ({ emojis: ownEmojis(db, user._id) }))

  route('POST /emoji/personal', async ({ user, files }) => {
    refuseFullList(user._id)
    const { emoji } = files
    if (emoji && mediaTypeOf(emoji.content) !== 'image/gif') refuse('WRONG_FILE_TYPE', 'Only GIFs can be emojis.')
    const imageUrl = await saveFile(emoji, ['image'])
    // Checked again, because other requests can run while the file is saved: with nine in the
    // list, two uploads at once both pass the first check, and the later one stops here. Nothing
    // is awaited between this check and keep.
    refuseFullList(user._id)
    const _id = randomUUID()
    const autoApproved = !nextWaits
    nextWaits = false
    db.personalEmojis.set(_id, { _id, imageUrl, status: autoApproved ? 'approved' : 'pending' })
    keep(user._id, _id)
    return { autoApproved }
  })

  route('DELETE /emoji/personal/:id', ({ user, params }) => {
    // Takes the id out of this person's list. The emoji stays in the map for others who have it.
    db.emojiLists.get(user._id)?.delete(params.id)
  })

  route('POST /emoji/personal/:id/take', ({ user, params }) => {
    // An unknown id and an emoji that still waits get the same answer.
    if (db.personalEmojis.get(params.id)?.status !== 'approved') {
      refuse('EMOJI_NOT_FOUND', 'There is no such emoji.', 404)
    }
    if (db.emojiLists.get(user._id)?.has(params.id)) refuse('ALREADY_TAKEN', 'This emoji is in the list already.')
    refuseFullList(user._id)
    keep(user._id, params.id)
  })

  control.add({
    area: 'Room extras',
    label: 'Next GIF waits for approval',
    run: () => {
      nextWaits = true
    },
  })
  control.add({
    area: 'Room extras',
    label: 'Settle waiting GIFs',
    fields: () => ({ answer: ['approve', 'refuse'] }) as const,
    run({ answer }) {
      for (const emoji of db.personalEmojis.values()) {
        // A Map may lose entries while it is walked through, so refused emojis can be deleted
        // right in the loop.
        if (emoji.status !== 'pending') continue
        if (answer === 'approve') emoji.status = 'approved'
        else db.personalEmojis.delete(emoji._id)
      }
    },
  })
}
