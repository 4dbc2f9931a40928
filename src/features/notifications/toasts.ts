import type { AppNotification, NotificationSender } from '@protocol/notifications'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'

export type Toast = AppNotification & {
  /** Its own, for the same notification may come as several toasts. */
  id: string
  sender: Required<Omit<NotificationSender, 'equippedFrameUrl'>>
  /** Where a tap leads, for news of this app alone. */
  open?: () => void
}

const MOST = 3

/** Waiting toasts, oldest first, at most three. */
export const useToasts = create<{ toastQueue: readonly Toast[] }>(() => ({ toastQueue: [] }))

onSessionEnd(() => useToasts.setState({ toastQueue: [] }))

/** A short message above everything. What is left out gets the usual value. */
export function pushToast(toast: Partial<AppNotification> & Pick<Partial<Toast>, 'id' | 'open'>): void {
  const added = complete(toast)
  useToasts.setState(({ toastQueue }) => ({ toastQueue: [...toastQueue, added].slice(-MOST) }))
}

export function dismissToast(id: string): void {
  useToasts.setState(({ toastQueue }) => ({ toastQueue: toastQueue.filter((toast) => toast.id !== id) }))
}

/** Whoever has dealt with such news in the inbox needn't be told again. */
export function dropToastsOf(notifications: readonly Pick<AppNotification, '_id'>[]): void {
  const ids = new Set(notifications.map(({ _id }) => _id))
  useToasts.setState(({ toastQueue }) => ({ toastQueue: toastQueue.filter(({ _id }) => !ids.has(_id)) }))
}

/** For what the screen tells by itself: one such toast is dropped, at once or when it comes. Ends with the returned function. */
export function replaceToast(isTold: (toast: Toast) => boolean): () => void {
  const drop = () => {
    const told = useToasts.getState().toastQueue.find(isTold)
    if (!told) return
    stop()
    dismissToast(told.id)
  }
  const stop = useToasts.subscribe(drop)
  drop()
  return stop
}

/** The same for all such toasts, until the returned function is called. */
export function keepToastsAway(isTold: (toast: Toast) => boolean): () => void {
  const drop = () => {
    const { toastQueue } = useToasts.getState()
    if (toastQueue.some(isTold)) useToasts.setState({ toastQueue: toastQueue.filter((toast) => !isTold(toast)) })
  }
  drop()
  return useToasts.subscribe(drop)
}

const nobody = { _id: '', fullName: '', username: '', profilePicture: '' }

function complete({ id, _id, sender, type = '', title = '', message = '', ...rest }: Parameters<typeof pushToast>[0]) {
  const known = id || _id || nextLocalId()
  return {
    isRead: false,
    createdAt: new Date().toISOString(),
    ...rest,
    id: known,
    _id: _id || known,
    sender: { ...nobody, ...sender },
    type,
    title,
    message,
  }
}

let lastLocal = 0

/** The time, but never the same twice: of two toasts with one id, closing the first would close both. */
function nextLocalId(): string {
  lastLocal = Math.max(Date.now(), lastLocal + 1)
  return `local_${lastLocal}`
}
