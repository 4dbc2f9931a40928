import type { RouteBody } from '@protocol/routes'
import type { StaffTicketStatus, StoreThing } from '@protocol/staff'
import type { SupportTicket } from '@protocol/tickets'
import { call } from '@/core/calls/call'
import { payment } from '@/core/calls/payOnce'
import { recordsIn } from '@/core/records'
import { rowsIn } from '@/features/support/supportRecords'

// Tickets.

/** Without a status, all of them. */
export async function staffListTickets(status = ''): Promise<readonly SupportTicket[]> {
  const answer = await call('GET /admin/support', status ? { status } : {})
  // Some answers are the list itself.
  return rowsIn(Array.isArray(answer) || answer === null ? answer : answer?.tickets)
}

export const staffReplyTicket = (id: string, message: string) =>
  call('POST /admin/support/:id/reply', { id }, { message })

export const staffSetTicketStatus = (id: string, status: StaffTicketStatus) =>
  call('PUT /admin/support/:id/status', { id }, { status })

// People.

export const staffSearchUsers = (query: string, page = 1) =>
  call('GET /admin/users', { page, limit: 25, ...(query && { search: query }) })

export const staffGetUser = (id: string) => call('GET /admin/users/:id', { id })

/** In days; null: for good. */
export const staffBanUser = (id: string, reason: string, duration: number | null) =>
  call('PUT /admin/users/:id/ban', { id }, { reason, duration })

export const staffUnbanUser = (id: string) => call('PUT /admin/users/:id/unban', { id })

export const staffMicBanUser = (id: string, reason: string, hours: number) =>
  call('PUT /admin/users/:id/mic-ban', { id }, { reason, hours })

export const staffRemoveMicBan = (id: string) => call('PUT /admin/users/:id/remove-mic-ban', { id })

/** Null: their level decides. */
export const staffSetGamesAccess = (id: string, gamesEnabled: boolean | null) =>
  call('PUT /admin/users/:id/games-access', { id }, { gamesEnabled })

export const staffSetFunGamesAccess = (id: string, funGamesEnabled: false | null) =>
  call('PUT /admin/users/:id/fun-games-access', { id }, { funGamesEnabled })

export const staffSetGamblingExempt = (id: string, gamblingBanExempt: boolean) =>
  call('PUT /admin/users/:id/gambling-exempt', { id }, { gamblingBanExempt })

export const staffSetUserLevel = (id: string, levels: RouteBody<'PUT /admin/users/:id/level'>) =>
  call('PUT /admin/users/:id/level', { id }, levels)

/** Whom player IDs and special IDs belong to. */
export const staffResolveUsers = (ids: readonly string[]) =>
  call('POST /admin/users/resolve', {}, { ids }, { reads: true })

export const staffGrantReward = (reward: RouteBody<'POST /admin/rewards/grant'>) =>
  call('POST /admin/rewards/grant', {}, reward, payment)

const STORE_PAGE = 200
const MOST_STORE_PAGES = 50

/** All that can be given away, whatever its kind. */
export async function staffListStoreItemsAll(): Promise<StoreThing[]> {
  const all: StoreThing[] = []
  for (let page = 1; page <= MOST_STORE_PAGES; page++) {
    const { items, pagination } = (await call('GET /admin/store/items', { page, limit: STORE_PAGE })) ?? {}
    all.push(...recordsIn(items))
    if (!items?.length || page >= (pagination?.pages || 1)) break
  }
  return all
}

export const staffListSpecialIdPatterns = () => call('GET /admin/special-id/patterns')

export const staffCheckSpecialId = (value: string, userId: string) =>
  call('POST /admin/special-id/check', {}, { value, userId }, { reads: true })

export const staffAssignSpecialId = (userId: string, value: string, days: number) =>
  call('POST /admin/special-id/assign/:userId', { userId }, { value, days })

export const staffRevokeSpecialId = (userId: string) => call('DELETE /admin/special-id/assign/:userId', { userId })

// Rooms.

export const staffListRooms = ({
  page = 1,
  search = '',
  live = true,
}: {
  page?: number
  search?: string
  live?: boolean
}) =>
  call('GET /admin/voice/rooms', {
    page,
    limit: 25,
    sort: 'members',
    ...(search && { search }),
    ...(live && { isLive: true }),
  })

export const staffGetRoom = (id: string) => call('GET /admin/voice/rooms/:id', { id })

/** The server only knows "the other way round". */
export const staffToggleRoom = (id: string) => call('POST /admin/voice/rooms/:id/toggle-status', { id })

export const staffKickFromRoom = (id: string, userId: string) =>
  call('POST /admin/voice/rooms/:id/kick/:userId', { id, userId }, {})
