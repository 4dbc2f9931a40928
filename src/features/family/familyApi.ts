import { ApiError } from '@protocol/apiError'
import type { CallQuota, FamilyPeriod, MyFamilyInfo } from '@protocol/family'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { logger } from '@/core/faults/logger'
import { recordsIn } from '@/core/records'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

const nobody: MyFamilyInfo = { family: null, membership: null, members: [] }

export const getMyFamily = async (): Promise<MyFamilyInfo> => (await call('GET /family/me')) ?? nobody

/** Somebody's family, for badges: null too when it can't be had. */
export const getUserFamily = (userId: string) =>
  call('GET /family/user/:userId', { userId }).then(
    (data) => data?.family ?? null,
    () => null,
  )

export const getFamilyDetail = (familyId: string) => call('GET /family/:familyId', { familyId })

export const getFamilies = (search = '', page = 1) => call('GET /family', { search, page })

export const getFamilyLeaderboard = (period: FamilyPeriod = 'weekly') => call('GET /family/leaderboard', { period })

export const getFamilyRooms = async (familyId: string) =>
  recordsIn((await call('GET /family/:familyId/rooms', { familyId }))?.rooms)

export const createFamily = (body: { name: string; announcement: string; emblem?: string }) =>
  call('POST /family', {}, body)

export const updateFamilyInfo = (familyId: string, body: { name: string; announcement: string }) =>
  call('PUT /family/:familyId/info', { familyId }, body)

/** The emblem of a family that isn't there yet. → its address */
export const uploadFamilyEmblem = async (emblem: PickedFile) =>
  addressIn(await upload('POST /family/emblem', {}, { emblem }, { ...emblemUpload, reads: true }))

export const setFamilyEmblem = async (familyId: string, emblem: PickedFile) =>
  addressIn(await upload('POST /family/:familyId/emblem', { familyId }, { emblem }, emblemUpload))

const UPLOAD_MS = 60_000
const emblemUpload = { timeoutMs: UPLOAD_MS }

function addressIn(data: { url?: string } | undefined): string {
  if (!data?.url) throw new ApiError('refused', '')
  return data.url
}

export const applyToFamily = (familyId: string) => call('POST /family/:familyId/apply', { familyId })

export const getApplications = async (familyId: string) =>
  recordsIn((await call('GET /family/:familyId/applications', { familyId }))?.applications)

export const respondApplication = (applicationId: string, accept: boolean) =>
  call('POST /family/applications/:applicationId/respond', { applicationId }, { accept })

export const kickMember = (familyId: string, userId: string) =>
  call('POST /family/:familyId/kick', { familyId }, { userId })

export const setFamilyRole = (familyId: string, userId: string, role: 'admin' | 'member') =>
  call('POST /family/:familyId/role', { familyId }, { userId, role })

/** The signed-in user's own. */
export const leaveFamily = () => call('POST /family/leave')

export const getFamilyTasks = async () => recordsIn((await call('GET /family/tasks'))?.tasks)

export const getContribution = async (familyId: string, period: FamilyPeriod = 'weekly') =>
  recordsIn((await call('GET /family/:familyId/contribution', { familyId, period }))?.members)

/** null too when it can't be had. */
export const getFamilyBattle = (familyId: string) =>
  call('GET /family/:familyId/battle', { familyId }).then(
    (data) => data?.battle ?? null,
    () => null,
  )

/** The own family invites this one. */
export const inviteBattle = (familyId: string) => call('POST /family/:familyId/battle', { familyId })

export const respondBattle = (battleId: string, accept: boolean) =>
  call('POST /family/battle/:battleId/respond', { battleId }, { accept })

export const cancelBattle = (battleId: string) => call('POST /family/battle/:battleId/cancel', { battleId })

/** Whether the user may call their family into a room, and how often today. */
export const getFamilyCallQuota = (): Promise<CallQuota> =>
  call('GET /family/call/quota').then(
    (quota) => quota ?? { allowed: false },
    () => ({ allowed: false, reason: 'NETWORK' }),
  )

export const callFamily = (roomId: string) => call('POST /family/call', {}, { roomId })

/** Up to 30 messages, the newest first; with `before` those older than that moment. */
export const getFamilyChatHistory = (before?: string) =>
  call('GET /family/chat/history', { limit: 30, ...(before && { before }) })

export const markFamilyChatRead = (): Promise<unknown> => call('POST /family/chat/read').catch(() => null)

/** → its address, or null when it didn't arrive. */
export async function uploadFamilyChatImage(images: PickedFile): Promise<string | null> {
  const answer = upload('POST /family/chat/image', {}, { images }, { timeoutMs: UPLOAD_MS })
  return answer.then(
    (data) => data?.imageUrl ?? null,
    (error) => {
      logger.error(error)
      return null
    },
  )
}
