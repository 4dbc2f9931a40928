import type { GuardianRelation } from '@protocol/guardians'
import { call } from '@/core/call'

/** All between the viewer and that person, whatever has become of them. */
export const getPairGuardians = async (userId: string): Promise<GuardianRelation[]> =>
  (await call('GET /guardian/pair/:userId', { userId }))?.relations ?? []
