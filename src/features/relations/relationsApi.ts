import type { CoupleRelation, PairStatus } from '@protocol/relations'
import { call, getShared } from '@/core/call'

/** How somebody stands to the viewer as a couple. */
export const getPairStatus = async (userId: string): Promise<PairStatus> =>
  (await getShared('GET /relationships/status/:userId', { userId })) ?? { status: 'none', points: 0, level: 1 }

export const getUserCouples = async (userId: string): Promise<CoupleRelation[]> =>
  (await call('GET /relationships/:userId', { userId }))?.couples ?? []

/** Answers their request. */
export const respondCoupleRequest = (userId: string, accept: boolean) =>
  call('POST /relationships/:userId/respond', { userId }, { accept })

/** Takes the viewer's own request back. */
export const cancelCoupleRequest = (userId: string) => call('POST /relationships/:userId/cancel', { userId })

/** They are no couple any more. */
export const unbindCouple = (userId: string) => call('DELETE /relationships/:userId', { userId })
