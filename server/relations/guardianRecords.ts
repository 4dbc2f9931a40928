/*
 * Turns the guards and waiting tokens of pairs into the rows that apps list. One way gives
 * somebody's guardians page by page, the other all that stands between the viewer and one other
 * person. Both build active rows with `activeOnes`, which asks `partnerFor` how much of the
 * partner this viewer may learn. Records are only read here.
 */
import type { GuardianRelation } from '@protocol/guardians'
import type { RelationPartner } from '@protocol/relations'
import type { Db } from '../core/db'
import { faceOf } from '../room/faceOf'
import { isHidden } from '../room/roomUser'
import { tierOf } from './guards'
import { findPair, type PairRecord, pairsOf, partnerIn } from './pairs'

/** So many on each page of somebody's guardians. */
const PAGE = 20

const textOf = (time: number): string => new Date(time).toISOString()

/** Those who hide are known to nobody but the other one of the two. */
function partnerFor(db: Db, pair: PairRecord, ownerId: string, viewerId: string): RelationPartner | null {
  const partner = db.people.get(partnerIn(pair, ownerId))
  if (!partner) return null
  const { _id, username, profilePicture, equippedFrameUrl = null } = partner
  if (!isHidden(partner) || pair.people.includes(viewerId)) return { _id, username, profilePicture, equippedFrameUrl }
  // The row stays in the list, but with the name from `faceOf` and without picture or frame.
  return { _id, username: faceOf(db, _id).name, profilePicture: '', equippedFrameUrl: null }
}

function activeOnes(db: Db, pair: PairRecord, ownerId: string, viewerId: string): GuardianRelation[] {
  const partner = partnerFor(db, pair, ownerId, viewerId)
  // Each guard becomes a row, so a pair with two types appears twice. The card belongs to one type
  // at most, while being confidants counts for the whole pair.
  return [...pair.guards.values()].map((guard) => ({
    partner,
    relateType: guard.type,
    relateLevel: tierOf(guard),
    guardianValue: guard.value,
    startTime: textOf(guard.since),
    deadline: textOf(guard.endsAt),
    status: 'active',
    isCard: pair.shownGuard === guard.type,
    closeFriend: pair.areConfidants === true,
  }))
}

/**
 * Gives 3 to 0. A confidant without the card (2) still stands before a card without a confidant
 * (1).
 */
const rankOf = ({ closeFriend, isCard }: GuardianRelation) => (closeFriend ? 2 : 0) + (isCard ? 1 : 0)

/** Apps look for the confidant on the first page. */
export function guardiansOf(db: Db, ownerId: string, viewerId: string, start: number) {
  // Everything is sorted before a page is cut, or the confidant could land on a later one. Equal
  // ranks go by value, highest first.
  const all = pairsOf(db, ownerId)
    .flatMap((pair) => activeOnes(db, pair, ownerId, viewerId))
    .sort((one, other) => rankOf(other) - rankOf(one) || (other.guardianValue ?? 0) - (one.guardianValue ?? 0))
  const next = start + PAGE
  // With 45 rows, start 0 gives 20 and goes on at 20. Start 40 gives the last 5, and since 60 is
  // past the end, `nextIndex` is null.
  const hasMore = next < all.length
  return { guardians: all.slice(start, next), nextIndex: hasMore ? next : null, hasMore }
}

/** What waits for an answer comes first. */
export function relationsBetween(db: Db, viewerId: string, otherId: string): GuardianRelation[] {
  const pair = findPair(db, viewerId, otherId)
  if (!pair) return []
  // The viewer is one of the two here, so a hiding partner is named in full.
  const partner = partnerFor(db, pair, viewerId, viewerId)
  const waiting = [...pair.tokens.values()].map(
    ({ days, from, relateType }): GuardianRelation => ({
      partner,
      relateType,
      relateLevel: 0,
      guardianValue: 0,
      status: 'pending',
      requestedBy: from,
      days,
    }),
  )
  const active = activeOnes(db, pair, viewerId, viewerId)
  // An open request to be confidants is kept on the pair, so each active row repeats it. Waiting
  // rows don't carry it.
  return [...waiting, ...active.map((each) => ({ ...each, closeFriendRequestBy: pair.confidantAskedBy ?? null }))]
}
