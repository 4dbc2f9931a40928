import type { SessionUser } from '@protocol/auth'
import { useEffect, useEffectEvent } from 'react'
import { createBus } from './createBus'

export type BanType = 'SESSION_REPLACED' | 'DEVICE_BANNED' | 'ACCOUNT_BANNED'

/** A session was stored or cleared. `SESSION_ENDED`: by the service, which gave no reason. */
export const authEvents = createBus<{ AUTH_LOGIN: undefined; AUTH_LOGOUT: undefined; SESSION_ENDED: undefined }>(
  'authEvents',
)

/** Account or device are banned, or another device took the session over. */
export const banEvents = createBus<{ BAN_DETECTED: { type: BanType; message: string } }>('banEvents')

/**
 * Runs when somebody's session ends, also by a ban that leaves it stored. What was meant for them has to go:
 * the next person sees the same phone.
 */
export function onSessionEnd(run: () => void): () => void {
  const offs = [authEvents.on('AUTH_LOGOUT', run), banEvents.on('BAN_DETECTED', run)]
  return () => {
    for (const off of offs) off()
  }
}

/**
 * The live connection came up, went down, came back. `LINE_PROVED`: something else has got through again.
 * `LINE_WANTED`: somebody presses what needs it.
 */
export const socketLifecycleEvents = createBus<{
  LINE_PROVED: undefined
  LINE_WANTED: undefined
  SOCKET_CONNECTED: undefined
  SOCKET_DISCONNECTED: { reason: string }
  SOCKET_RECONNECTED: undefined
}>('socketLifecycleEvents')

type AppEventMap = {
  /** Whoever shows balances loads them again; the payload is for information. */
  wallet_updated: Record<string, unknown> | undefined
  /** A role of the user's, or something in their agency. */
  roles_updated: undefined
  level_updated: undefined
  profile_updated: SessionUser
  prefs_updated: { displayCurrency?: string; homeRoomLayout?: string } | undefined
  social_updated: undefined
  /** Couples or guardians have changed. */
  relations_updated: undefined
  chat_updated: undefined
  /** A party of the user's, or one they follow, was reviewed, begins, or is off. */
  parties_updated: undefined
  /** The staff have decided what somebody asked for. */
  requests_updated: undefined
  /** Somebody has given them something to wear or to use. */
  items_updated: undefined
}

/** Something the user sees elsewhere has changed. */
export const AppEvents = createBus<AppEventMap>('AppEvents')

type AppEventHandlers = { [Name in keyof AppEventMap]?: (payload: AppEventMap[Name]) => void }

/** Listens while the widget is on the page. The handlers always see the latest values. */
export function useAppEvents(handlers: AppEventHandlers): void {
  const names = Object.keys(handlers).join()
  const handle = useEffectEvent((name: keyof AppEventMap, payload: never) => handlers[name]?.(payload))

  useEffect(() => {
    const offs = names.split(',').map((name) => {
      const event = name as keyof AppEventMap
      return AppEvents.on(event, (payload) => handle(event, payload as never))
    })
    return () => {
      for (const off of offs) off()
    }
  }, [names])
}
