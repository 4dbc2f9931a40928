import { ApiError } from '@protocol/apiError'
import type { StaffUser } from '@protocol/staff'
import { askOnceMore, queryClient, readAnew } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { staffCheckSpecialId, staffGetUser, staffSearchUsers } from '../staffApi'

const USERS = 'staffUsers'

/** All that is on show of people loads anew: who is open, whoever was found, and whether an ID is free. */
export const refreshUsers = (): Promise<boolean> => readAnew([[USERS]])

const keyOf = (id: string) => [USERS, 'one', id]

/** All that is known of somebody. */
export const userQuery = (id: string) => ({
  queryKey: keyOf(id),
  async queryFn(): Promise<StaffUser> {
    const answer = await staffGetUser(id)
    const user = answer && 'user' in answer ? answer.user : (answer as StaffUser | null)
    if (!user?._id) throw new ApiError('refused', '')
    return user
  },
})

export const foundQuery = (text: string) => ({
  queryKey: [USERS, 'found', text],
  queryFn: async (): Promise<readonly StaffUser[]> => recordsIn((await staffSearchUsers(text))?.users),
  enabled: text !== '',
})

export const idCheckQuery = (userId: string, value: string) => ({
  queryKey: [USERS, 'id', userId, value],
  queryFn: async () => (await staffCheckSpecialId(value, userId)) ?? {},
  enabled: value !== '',
})

/** What the server has said of somebody, whoever is on show by now. */
export function changeUser(id: string, change: (user: StaffUser) => StaffUser): void {
  queryClient.setQueryData<StaffUser>(keyOf(id), (user) => user && change(user))
  askOnceMore(keyOf(id))
}
