import type { ReactNode } from 'react'
import { NotificationUpdates } from './NotificationUpdates'

/** Around the app while it shows its usual pages: they hear of what concerns the user. */
export function NotificationProvider({ children }: { children: ReactNode }) {
  return (
    <>
      <NotificationUpdates />
      {children}
    </>
  )
}
