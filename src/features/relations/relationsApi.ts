import { ApiError } from '@protocol/apiError'
import type { CoupleRelation, PaidAnswer, PairStatus, RelationshipDetail, RelationshipTask } from '@protocol/relations'
import { type CallOptions, call, getShared } from '@/core/calls/call'
import { numberOf, recordsIn } from '@/core/records'
// Whoever asks for relations hears when they change.
import './relationsChanged'

/** How somebody stands to the viewer as a couple. */
export const getPairStatus = async (userId: string): Promise<PairStatus> =>
  (await getShared('GET /relationships/status/:userId', { userId })) ?? { status: 'none', points: 0, level: 1 }

/** Without those whose partner is gone. */
const withPartner = (relations: CoupleRelation[] | undefined) =>
  recordsIn(relations).filter((relation) => relation.partner?._id)

export const getUserCouples = async (userId: string): Promise<CoupleRelation[]> =>
  withPartner((await call('GET /relationships/:userId', { userId }))?.couples)

export const getCloseFriends = async (userId: string): Promise<CoupleRelation[]> =>
  withPartner((await call('GET /relationships/close/:userId', { userId }))?.friends)

/** Fails without data: nobody may take a couple for strangers. */
export async function getRelationshipDetail(userId: string): Promise<RelationshipDetail> {
  const detail = await call('GET /relationships/detail/:userId', { userId })
  // Without data, the answer is what would have been around it.
  if (!detail || 'success' in detail) throw new ApiError('refused', '')
  return {
    ...detail,
    thresholds: byLevel(detail.thresholds),
    relationPerks: byLevel(detail.relationPerks),
    relationTypes: recordsIn(detail.relationTypes).filter(({ key }) => key),
  }
}

/** What stands for no level says nothing. */
const byLevel = <Step extends { level: number }>(steps: readonly Step[] | undefined): Step[] =>
  recordsIn(steps).flatMap((step) => (numberOf(step.level) ? { ...step, level: numberOf(step.level) } : []))

export const getRelationshipDailyTasks = async (userId: string): Promise<RelationshipTask[]> =>
  recordsIn((await call('GET /relationships/tasks/:userId', { userId }))?.tasks).filter(({ key }) => key)

/** Asks them. "bonded" in the answer: they had asked as well. */
export const sendCoupleRequest = (userId: string, relationType?: string) =>
  call('POST /relationships/:userId/request', { userId }, relationType ? { relationType } : {})

/** Answers their request. */
export const respondCoupleRequest = (userId: string, accept: boolean) =>
  call('POST /relationships/:userId/respond', { userId }, { accept })

/** Takes the viewer's own request back. */
export const cancelCoupleRequest = (userId: string) => call('POST /relationships/:userId/cancel', { userId })

/** They are no couple any more. */
export const unbindCouple = (userId: string) => call('DELETE /relationships/:userId', { userId })

/** Shows this couple on the viewer's profile and seat, in place of any other. */
export const bindProfile = (userId: string, op: 'add' | 'del') =>
  call('POST /relationships/:userId/profile-bind', { userId }, { op })

/** Whoever hides a couple no longer shows it on the cover either. */
export const setCpCardVisibility = (userId: string, op: 'show' | 'hide') =>
  call('POST /relationships/:userId/card', { userId }, { op })

/** Costs coins: for `payOnce`. */
export const requestTypeChange = async (
  userId: string,
  relationType: string,
  { key, ...options }: CallOptions,
): Promise<PaidAnswer> =>
  (await call(
    'POST /relationships/:userId/type-change',
    { userId },
    { relationType },
    { ...options, key: `tc-${key}`, keyIn: 'body' },
  )) ?? {}

export const respondTypeChange = async (userId: string, accept: boolean) =>
  (await call('POST /relationships/:userId/type-change/respond', { userId }, { accept })) ?? {}

export const cancelTypeChange = (userId: string) => call('POST /relationships/:userId/type-change/cancel', { userId })
