/*
 * Lets people upload GIFs as emojis of their own, take over approved ones of others and drop them
 * from their list. An upload is saved, recorded and put in the uploader's list at once, approved
 * unless the operator has asked for the next one to wait. The operator's second button then
 * decides on what waits. A list has room for ten, counted through the same lookup that the app is
 * shown.
 */
import { mediaTypeOf } from '@protocol/rules/mediaType'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { saveFile } from '../../files/saveFile'
import { addEmoji, decideEmoji, keepEmoji, sampleEmojiLists, sampleEmojis } from './personalEmojis'
import { ownEmojis } from './reactions'

const MOST = 10

/** Emojis of people's own: GIFs that they upload, or take over from others. */
export const area: Area = (service) => {
  const { clock, control, db, route, seed } = service
  seed('personalEmojis', () => sampleEmojis(clock.now()))
  seed('emojiLists', sampleEmojiLists)
  let nextWaits = false

  const refuseFullList = (userId: string) => {
    if (ownEmojis(db, userId).length >= MOST) refuse('EMOJI_QUOTA_FULL', 'The list is full.')
  }

  route('GET /emoji/personal/mine', ({ user }) => ({ emojis: ownEmojis(db, user._id) }))

  route('POST /emoji/personal', async ({ user, files }) => {
    refuseFullList(user._id)
    const { emoji } = files
    if (emoji && mediaTypeOf(emoji.content) !== 'image/gif') refuse('WRONG_FILE_TYPE', 'Only GIFs can be emojis.')
    const imageUrl = await saveFile(emoji, ['image'])
    // Saving takes time, and another upload by the same person may have taken the last place
    // meanwhile.
    refuseFullList(user._id)
    // Read this late, so that a refused upload leaves the operator's wish in force for the next
    // one.
    const autoApproved = !nextWaits
    nextWaits = false
    addEmoji(service, user._id, imageUrl, !autoApproved)
    return { autoApproved }
  })

  route('DELETE /emoji/personal/:id', ({ user, params }) => {
    db.emojiLists.get(user._id)?.delete(params.id)
  })

  route('POST /emoji/personal/:id/take', ({ user, params }) => {
    // One that waits counts as missing here, which keeps it in no list but its uploader's until
    // the staff decides.
    if (db.personalEmojis.get(params.id)?.status !== 'approved') {
      refuse('EMOJI_NOT_FOUND', 'There is no such emoji.', 404)
    }
    if (db.emojiLists.get(user._id)?.has(params.id)) refuse('ALREADY_TAKEN', 'This emoji is in the list already.')
    refuseFullList(user._id)
    keepEmoji(db, user._id, params.id)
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
      // A copy, since refusing deletes from the map.
      const waiting = [...db.personalEmojis.values()].filter(({ status }) => status === 'pending')
      return Promise.all(waiting.map((emoji) => decideEmoji(service, emoji, answer === 'approve')))
    },
  })
}
