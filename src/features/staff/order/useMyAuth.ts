import { type StaffRights, staffRights } from '@protocol/rules/staffRights'
import { useEffect } from 'react'
import { refreshUser } from '@/core/refreshUser'
import { sessionNumber, useSessionUser } from '@/core/session'

/** The session whose rights have been read anew. */
let renewed: number | null = null

/** Rights may have changed since this device last heard of them. Once for each sign-in is enough. */
async function renewRights(): Promise<void> {
  const session = sessionNumber()
  if (renewed === session) return
  renewed = session
  if (!(await refreshUser()) && renewed === session) renewed = null
}

/** What the signed-in person may do as staff. Follows the account. */
export function useMyAuth(): StaffRights {
  useEffect(() => {
    renewRights()
  }, [])
  return staffRights(useSessionUser((user) => user))
}
