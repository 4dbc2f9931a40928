import { create } from 'zustand'

export type Toast = {
  id: string
  _id: string
  sender: { _id: string; fullName: string; username: string; profilePicture: string }
  type: string
  title: string
  message: string
  relatedPost?: unknown
  relatedUser?: unknown
  relatedComment?: unknown
  data?: unknown
  actionData?: unknown
  isRead: boolean
  createdAt: string
}

/** Waiting toasts, oldest first, at most three. */
export const useToasts = create<{ toastQueue: readonly Toast[] }>(() => ({ toastQueue: [] }))

/** A short message above everything. What is left out gets the usual value. */
export function pushToast(_toast: Partial<Toast>): void {}
export function dismissToast(_id: string): void {}
