import type { AppNotification } from '@protocol/notifications'
import { useEffect } from 'react'
import { onSessionEnd } from '@/core/buses'
import { createBus } from '@/core/createBus'
import { isAuthenticated, sessionNumber } from '@/core/session'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import type { PushData } from '@/platform/push.types'
import { kv } from '@/platform/storage/kv'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { navigateFromNotification } from './navigateFromNotification'
import { actionText, readAction } from './notificationAction'

/** What a tapped push message asks for. It is left here because the tap may have started the app. */
const KEY = 'pendingNavRoute'

const OPENS_AFTER_MS = 300

/** What is stored for a push message. Null for those that only open the app. */
export function routeOfPush({ type, actionData }: PushData): string | null {
  switch (type) {
    case 'agency_invitation_ready':
      return 'invitations'
    case 'support_reply':
      return 'support'
    case 'support_new':
    case 'support_message': {
      const sessionId = actionText(readAction(actionData)?.sessionId)
      return sessionId ? `support_staff:${sessionId}` : 'support_staff'
    }
    default:
      return String(type).startsWith('party_')
        ? `party:${JSON.stringify({ type, actionData: actionData ?? null })}`
        : null
  }
}

type PendingRoute =
  | { route: 'Notification'; params: { tab: string } }
  | { route: 'SupportStaffChat'; params: { sessionId: string } }
  | { route: 'SupportChat' | 'StaffHub'; params?: undefined }
  /** To be opened like one of the inbox. Null: it can't be read. */
  | { notification: Partial<AppNotification> | null }

/** Null for what this version of the app doesn't know. */
function readPendingRoute(stored: string): PendingRoute | null {
  if (stored === 'invitations') return { route: 'Notification', params: { tab: 'invitations' } }
  if (stored === 'support') return { route: 'SupportChat' }
  if (stored.startsWith('party:')) return { notification: readAction(stored.slice('party:'.length)) }
  if (!stored.startsWith('support_staff')) return null

  const sessionId = stored.split(':')[1]
  return sessionId ? { route: 'SupportStaffChat', params: { sessionId } } : { route: 'StaffHub' }
}

let lastRun = Promise.resolve()

/** One run at a time, or two of them would open the same page. A store that fails has nothing to open. */
function inTurn(run: () => Promise<void>): Promise<void> {
  lastRun = lastRun.then(run).catch(() => {})
  return lastRun
}

const taps = createBus<{ LEFT: undefined }>('pendingRoute')

/** Leaves it for the tabs, which open it now if they are there. */
export async function leavePendingRoute(route: string): Promise<void> {
  await inTurn(async () => {
    // Otherwise it would open for whoever signs in next.
    if (await isAuthenticated()) await kv.set({ [KEY]: route })
  })
  taps.emit('LEFT')
}

onSessionEnd(() => inTurn(() => kv.remove(KEY)))

/** Opens what a tapped push message asked for. */
export const openPendingRoute = (): Promise<void> => inTurn(takePendingRoute)

async function takePendingRoute(): Promise<void> {
  const pending = readPendingRoute((await kv.get(KEY)) ?? '')
  if (!pending) return
  const session = sessionNumber()
  await kv.remove(KEY)
  setTimeout(() => session === sessionNumber() && open(pending), OPENS_AFTER_MS)
}

function open(pending: PendingRoute): void {
  if ('notification' in pending) navigateFromNotification(pending.notification)
  else leaveRoomFor(pending.route, pending.params)
}

/** For the tabs. They look at their start, after a tap, and whenever somebody comes back to the app. */
export function usePendingRoute(): void {
  const isActive = useAppActive()
  useEffect(() => {
    if (!isActive) return
    openPendingRoute()
    return taps.on('LEFT', openPendingRoute)
  }, [isActive])
}
