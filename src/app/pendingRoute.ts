import { navigateFromNotification } from '@/features/notifications/navigateFromNotification'
import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'
import { kv } from '@/platform/kv'

/** What a tapped push message asks for. It is left here because the tap may have started the app. */
const KEY = 'pendingNavRoute'

const OPENS_AFTER_MS = 300

type PendingRoute =
  | { route: 'Notification'; params: { tab: string } }
  | { route: 'SupportStaffChat'; params: { sessionId: string } }
  | { route: 'SupportChat' | 'StaffHub'; params?: undefined }
  /** To be opened like one of the inbox. Null: it can't be read. */
  | { notification: Parameters<typeof navigateFromNotification>[0] }

/** Null for what this version of the app doesn't know. */
export function readPendingRoute(stored: string): PendingRoute | null {
  if (stored === 'invitations') return { route: 'Notification', params: { tab: 'invitations' } }
  if (stored === 'support') return { route: 'SupportChat' }
  if (stored.startsWith('party:')) return { notification: parse(stored.slice('party:'.length)) }
  if (!stored.startsWith('support_staff')) return null

  const sessionId = stored.split(':')[1]
  return sessionId ? { route: 'SupportStaffChat', params: { sessionId } } : { route: 'StaffHub' }
}

function parse(text: string) {
  try {
    return JSON.parse(text)
  } catch {
    return null
  }
}

let lastRun = Promise.resolve()

/** Opens what a tapped push message asked for. One run at a time, or two of them would open it twice. */
export function openPendingRoute(): Promise<void> {
  // A store that fails has nothing to open, and nobody waits for it.
  lastRun = lastRun.then(takePendingRoute).catch(() => {})
  return lastRun
}

async function takePendingRoute(): Promise<void> {
  const pending = readPendingRoute((await kv.get(KEY)) ?? '')
  if (!pending) return
  await kv.remove(KEY)
  setTimeout(() => open(pending), OPENS_AFTER_MS)
}

function open(pending: PendingRoute): void {
  if ('notification' in pending) navigateFromNotification(pending.notification)
  else leaveRoomFor(pending.route, pending.params)
}
