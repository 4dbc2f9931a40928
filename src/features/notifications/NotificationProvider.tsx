import { createContext, type ReactNode, useContext } from 'react'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { dismissToast, useToasts } from './toasts'

/** Whether an invitation to an agency waits for an answer. */
const useInvitation = create(() => ({ pendingInvitationBanner: false }))

export const showInvitationBanner = (): void => useInvitation.setState({ pendingInvitationBanner: true })
export const clearInvitationBanner = (): void => useInvitation.setState({ pendingInvitationBanner: false })
onSessionEnd(clearInvitationBanner)

const IsInside = createContext(false)

export function NotificationProvider({ children }: { children: ReactNode }) {
  return <IsInside value>{children}</IsInside>
}

/** Nothing is unread before there is an inbox. */
const inbox = { unreadCount: 0, refreshUnreadCount: async () => {} }

export function useNotifications() {
  if (!useContext(IsInside)) throw new Error('useNotifications must be used within a NotificationProvider')
  return { ...useToasts(), ...useInvitation(), ...inbox, dismissToast, clearInvitationBanner }
}
