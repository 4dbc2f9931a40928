import type { Db } from '../core/db'
import { faceOf } from '../room/faceOf'
import { isHidden } from '../room/roomUser'

/** Somebody on a list for everybody. Whoever hides has no id there: beside it, a sum would tell who gave in a room. */
export function shownAs(db: Db, userId: string) {
  const user = db.people.get(userId)
  const isShown = user && !isHidden(user)
  return { id: isShown ? userId : '', playerId: isShown ? String(user.playerId) : '', ...faceOf(db, userId) }
}
