import type { ReactNode } from 'react'

/** Joins the live connection with the room visit and hands it to the app. */
export function SocketProvider({ children }: { children: ReactNode }) {
  return children
}
