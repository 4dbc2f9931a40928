import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'

/** Whether an invitation to an agency waits for an answer. */
export const usePendingInvitationBanner = create<boolean>(() => false)

export const showInvitationBanner = (): void => usePendingInvitationBanner.setState(true, true)
export const clearInvitationBanner = (): void => usePendingInvitationBanner.setState(false, true)
onSessionEnd(clearInvitationBanner)
