import type { PairStatus } from '@protocol/relations'
import { getShared } from '@/core/call'

/** How somebody stands to the viewer as a couple. */
export const getPairStatus = async (userId: string): Promise<PairStatus> =>
  (await getShared('GET /relationships/status/:userId', { userId })) ?? { status: 'none', points: 0, level: 1 }
