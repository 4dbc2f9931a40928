import { staffRights } from '@protocol/rules/staffRights'
import { useSessionUser } from '@/core/session'

/** Which of the staff is signed in. */
export function useStaffMember(): { id: string; isAdmin: boolean } {
  const id = useSessionUser((user) => user?._id ?? '')
  const isAdmin = useSessionUser((user) => staffRights(user).isAdmin)
  return { id, isAdmin }
}
