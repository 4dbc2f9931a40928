import type { StaffUserRequest } from '@protocol/accountRequests'
import { ApiError } from '@protocol/apiError'
import type {
  FlaggedRoom,
  PendingAvatar,
  PendingCover,
  PendingEmoji,
  PendingInvitation,
  PendingNickname,
  PendingReport,
  PendingTheme,
  RoleRequest,
  StaffAgency,
  StaffMedia,
  StaffPost,
  StaffTransfer,
} from '@protocol/staffQueues'
import { call } from '@/core/calls/call'
import { isRecord, recordsIn } from '@/core/records'

export type StaffAction = 'approve' | 'reject'

/**
 * The rows of a queue: the first list of these names, or the answer itself. Where a null stands in the place of a list,
 * nothing waits. Without either it isn't known whether something does, and nobody may go home because of that.
 */
export function rowsOf<Row extends object>(answer: unknown, ...names: string[]): Row[] {
  const places = [...(isRecord(answer) ? names.map((name) => answer[name]) : []), answer]
  const list = places.find(Array.isArray)
  if (!list && !places.includes(null)) throw new ApiError('refused', '')
  return recordsIn(list) as Row[]
}

// Posts that everybody sees.

export const staffListPosts = async (page = 1) =>
  rowsOf<StaffPost>(await call('GET /admin/posts', { page, limit: 20 }), 'posts')

export const staffFlagPost = (id: string, reason: string) => call('PUT /admin/posts/:id/flag', { id }, { reason })

export const staffDeletePost = (id: string) => call('DELETE /admin/posts/:id', { id })

// What people want to show.

export const staffApprovalCounts = () => call('GET /admin/approvals/counts')

export const staffPendingPosts = async (page = 1) =>
  rowsOf<StaffPost>(await call('GET /admin/posts/pending', { page, limit: 20 }), 'posts')

export const staffApprovePost = (id: string) => call('POST /admin/posts/:id/approve', { id })

export const staffRejectPost = (id: string, reason: string) => call('POST /admin/posts/:id/reject', { id }, { reason })

export const staffPendingAvatars = async (page = 1) =>
  rowsOf<PendingAvatar>(await call('GET /admin/approvals/avatars', { page, limit: 24 }), 'items')

export const staffApproveAvatar = (userId: string, url: string) =>
  call('POST /admin/approvals/avatars/:userId/approve', { userId }, { url })

export const staffRejectAvatar = (userId: string, url: string, reason: string) =>
  call('POST /admin/approvals/avatars/:userId/reject', { userId }, { url, reason })

export const staffPendingCovers = async (page = 1) =>
  rowsOf<PendingCover>(await call('GET /admin/approvals/covers', { page, limit: 24 }), 'items')

export const staffApproveCover = (roomId: string, url: string) =>
  call('POST /admin/approvals/covers/:roomId/approve', { roomId }, { url })

export const staffRejectCover = (roomId: string, url: string, reason: string) =>
  call('POST /admin/approvals/covers/:roomId/reject', { roomId }, { url, reason })

export const staffPendingNicknames = async () =>
  rowsOf<PendingNickname>(await call('GET /admin/approvals/nicknames', { limit: 24 }), 'items')

export const staffApproveNickname = (userId: string, name: string) =>
  call('POST /admin/approvals/nicknames/:userId/approve', { userId }, { name })

export const staffRejectNickname = (userId: string, name: string, reason: string) =>
  call('POST /admin/approvals/nicknames/:userId/reject', { userId }, { name, reason })

export const staffPendingThemes = async () =>
  rowsOf<PendingTheme>(await call('GET /admin/theme-requests', { status: 'pending' }))

export const staffApproveTheme = (id: string) => decideTheme(id, 'approve')

export const staffRejectTheme = (id: string, reason: string) => decideTheme(id, 'reject', reason)

/** With a reason of the house. */
export const staffDecideThemeRequest = (id: string, action: StaffAction) => decideTheme(id, action, 'Uygunsuz görsel')

const decideTheme = (id: string, action: StaffAction, reason = '') =>
  call('POST /admin/theme-requests/:id/:action', { id, action }, rejection(action, reason))

export const staffPendingEmojis = async () =>
  rowsOf<PendingEmoji>(await call('GET /admin/emoji-requests', { status: 'pending' }))

export const staffDecideEmojiRequest = (id: string, action: StaffAction) =>
  call('POST /admin/emoji-requests/:id/:action', { id, action }, rejection(action, 'Uygunsuz görsel'))

const rejection = (action: StaffAction, rejectionReason: string) =>
  action === 'reject' && rejectionReason ? { rejectionReason } : {}

// What people complain about and ask for.

/** Of all states. */
export const staffReports = async () =>
  rowsOf<PendingReport>(await call('GET /admin/reports', { page: 1, limit: 20 }), 'reports')

export const staffReviewReport = (id: string, resolution: string, actionTaken: string) =>
  call('PUT /admin/reports/:id/review', { id }, { resolution, moderationNotes: 'Çalışan Paneli', actionTaken })

export const staffRoleRequests = async () =>
  rowsOf<RoleRequest>(await call('GET /admin/role-requests', { page: 1, limit: 20, status: 'pending' }), 'requests')

export const staffDecideRoleRequest = (id: string, action: StaffAction) =>
  call('PUT /admin/role-requests/:id/:action', { id, action }, rejection(action, 'Admin reddi'))

export const staffUserRequests = async () =>
  rowsOf<StaffUserRequest>(
    await call('GET /admin/user-requests', { page: 1, limit: 20, status: 'pending' }),
    'requests',
  )

export const staffDecideUserRequest = (id: string, action: StaffAction) =>
  call('POST /admin/user-requests/:id/:action', { id, action }, rejection(action, 'Admin reddi'))

export const staffFlaggedRooms = async () => rowsOf<FlaggedRoom>(await call('GET /admin/voice/flagged-rooms'), 'rooms')

// Agencies.

export const staffListAgencies = async (search = '') =>
  rowsOf<StaffAgency>(await call('GET /admin/agencies', { page: 1, limit: 50, ...(search && { search }) }), 'agencies')

export async function staffGetAgency(id: string): Promise<StaffAgency> {
  const answer = await call('GET /admin/agencies/:id', { id })
  return ('agency' in answer && answer.agency) || (answer as StaffAgency)
}

export const staffGetPendingInvitations = async () =>
  rowsOf<PendingInvitation>(await call('GET /admin/agency/invitations/pending'), 'invitations', 'requests')

export const staffDecideInvitation = (id: string, action: StaffAction) =>
  call('PUT /admin/agency/invitation/:id/:action', { id, action }, refusal(action))

export const staffGetTransfers = async () =>
  rowsOf<StaffTransfer>(await call('GET /admin/agency/transfers'), 'transfers')

export const staffDecideTransfer = (id: string, action: StaffAction) =>
  call('POST /admin/agency/transfers/:id/:action', { id, action }, refusal(action))

const refusal = (action: StaffAction) => (action === 'reject' ? { reason: 'Çalışan Paneli reddi' } : {})

/** Pictures and videos lie in lists as they are, or in records. '' for neither. */
export const urlOf = (media: StaffMedia | undefined): string =>
  (typeof media === 'string' ? media : isRecord(media) && typeof media.url === 'string' && media.url) || ''

/** Some addresses are stored without a scheme. */
export const fixMediaUrl = (url: string | null | undefined): string =>
  /^[a-z\d-]+(\.[a-z\d-]+)+\//i.test(url ?? '') ? `https://${url}` : (url ?? '')
