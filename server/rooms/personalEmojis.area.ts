import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { personalEmojis } from './reactions'

declare module '../core/db' {
  interface Db {
    /** Personal emojis that somebody has taken over from others, by their id. */
    takenEmojis: Map<string, Set<string>>
  }
}

const MOST_TAKEN = 10

export const area: Area = ({ db, route, seed }) => {
  seed('takenEmojis', () => new Map())

  route('POST /emoji/personal/:id/take', ({ user, params }) => {
    if (!personalEmojis.has(params.id)) refuse('EMOJI_NOT_FOUND', 'There is no such emoji.', 404)
    const taken = db.takenEmojis.get(user._id) ?? new Set<string>()
    if (taken.has(params.id)) refuse('ALREADY_TAKEN', 'This emoji is in the list already.')
    if (taken.size >= MOST_TAKEN) refuse('EMOJI_QUOTA_FULL', 'The list is full.')
    db.takenEmojis.set(user._id, taken.add(params.id))
  })
}
