import type { CloseFriendOp, GuardianOp, GuardianPage, GuardianRelation } from '@protocol/guardians'
import { type CallOptions, call } from '@/core/calls/call'
import { knownNumber, recordsIn } from '@/core/records'
// Whoever asks for relations hears when they change.
import './relationsChanged'

/** The type goes back to the service, which knows it as a number. */
const relationsIn = (list: GuardianRelation[] | undefined): GuardianRelation[] =>
  recordsIn(list).map((relation) => ({ ...relation, relateType: knownNumber(relation.relateType) }))

/** One page of those who watch over somebody. The next one begins at `nextIndex`. */
export async function getUserGuardians(userId: string, startIndex = 0): Promise<GuardianPage> {
  const { guardians, nextIndex, hasMore } = (await call('GET /guardian/user/:userId', { userId, startIndex })) ?? {}
  return { guardians: relationsIn(guardians), nextIndex: nextIndex ?? null, hasMore: hasMore ?? false }
}

/** All between the viewer and that person, whatever has become of them. */
export const getPairGuardians = async (userId: string): Promise<GuardianRelation[]> =>
  relationsIn((await call('GET /guardian/pair/:userId', { userId }))?.relations)

type RelationChange = {
  op: GuardianOp
  /** The other one of the two. */
  guardianUid: string
  relateType?: number
  /** The token's place among all tokens. The first is 0. */
  giftId?: number
}

/** For tokens, which cost coins, through `payOnce`: the service wants their key beside the other fields. */
export const guardianRelationOp = (change: RelationChange, options?: CallOptions) =>
  call('POST /guardian/relation-op', {}, change, { ...options, keyIn: 'body' })

/** Asks that person to be one's confidant, or answers them. */
export const closeFriendOp = (opt: CloseFriendOp, targetId: string) =>
  call('POST /guardian/close-friend', {}, { opt, targetId })

/** Chooses which of the relations with that person is shown. */
export const setGuardianCard = (targetId: string, relateType: number, isCard: boolean) =>
  call('POST /guardian/set-card', {}, { targetId, relateType, isCard })
