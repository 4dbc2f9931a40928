import {
  type CloseFriendOp,
  GUARDIAN_OP,
  type GuardianOp,
  type GuardianPage,
  type GuardianRelation,
} from '@protocol/guardians'
import { call } from '@/core/calls/call'
import { recordsIn } from '@/core/records'
// Whoever asks for relations hears when they change.
import './relationsChanged'

/** One page of those who watch over somebody. The next one begins at `nextIndex`. */
export async function getUserGuardians(userId: string, startIndex = 0): Promise<GuardianPage> {
  const { guardians, nextIndex, hasMore } = (await call('GET /guardian/user/:userId', { userId, startIndex })) ?? {}
  return { guardians: recordsIn(guardians), nextIndex: nextIndex ?? null, hasMore: hasMore ?? false }
}

/** All between the viewer and that person, whatever has become of them. */
export const getPairGuardians = async (userId: string): Promise<GuardianRelation[]> =>
  recordsIn((await call('GET /guardian/pair/:userId', { userId }))?.relations)

type RelationChange = {
  op: GuardianOp
  /** The other one of the two. */
  guardianUid: string
  relateType?: number
  /** The token's place among all tokens. The first is 0. */
  giftId?: number
}

/** What costs coins goes through `useSpend`. For tokens the service wants the request key beside the other fields. */
export const guardianRelationOp = (change: RelationChange) =>
  call('POST /guardian/relation-op', {}, change, change.op === GUARDIAN_OP.APPLY ? { keyIn: 'body' } : undefined)

/** Asks that person to be one's confidant, or answers them. */
export const closeFriendOp = (opt: CloseFriendOp, targetId: string) =>
  call('POST /guardian/close-friend', {}, { opt, targetId })

/** Chooses which of the relations with that person is shown. */
export const setGuardianCard = (targetId: string, relateType: number, isCard: boolean) =>
  call('POST /guardian/set-card', {}, { targetId, relateType, isCard })
