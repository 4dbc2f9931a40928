import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'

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

const MOST = 3

/** Waiting toasts, oldest first, at most three. */
export const useToasts = create<{ toastQueue: readonly Toast[] }>(() => ({ toastQueue: [] }))

onSessionEnd(() => useToasts.setState({ toastQueue: [] }))

/** A short message above everything. What is left out gets the usual value. */
export function pushToast(toast: Partial<Toast>): void {
  const added = complete(toast)
  useToasts.setState(({ toastQueue }) => ({ toastQueue: [...toastQueue, added].slice(-MOST) }))
}

export function dismissToast(id: string): void {
  useToasts.setState(({ toastQueue }) => ({ toastQueue: toastQueue.filter((toast) => toast.id !== id) }))
}

const nobody = { _id: '', fullName: '', username: '', profilePicture: '' }

function complete({ id, _id, sender, type = '', title = '', message = '', ...rest }: Partial<Toast>): Toast {
  const known = id || _id || nextLocalId()
  const { isRead = false, createdAt = new Date().toISOString() } = rest
  return { ...rest, id: known, _id: _id || known, sender: sender ?? nobody, type, title, message, isRead, createdAt }
}

let lastLocal = 0

/** The time, but never the same twice: of two toasts with one id, closing the first would close both. */
function nextLocalId(): string {
  lastLocal = Math.max(Date.now(), lastLocal + 1)
  return `local_${lastLocal}`
}
