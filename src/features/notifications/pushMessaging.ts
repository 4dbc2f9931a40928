import { ApiError } from '@protocol/apiError'
import { authEvents } from '@/core/buses'
import { call } from '@/core/calls/call'
import { logger } from '@/core/faults/logger'
import { getFcmToken, isAuthenticated, setFcmToken } from '@/core/session'
import { device } from '@/platform/device'
import { push } from '@/platform/push'
import type { PushData } from '@/platform/push.types'
import { kv } from '@/platform/storage/kv'

export type PushSetup = { success: boolean; token?: string; message: string }

const failed = (message: string): PushSetup => ({ success: false, message })

/** Registers this device for push messages, right after a sign-in. Never throws. */
export async function setupFCM(): Promise<PushSetup> {
  if (!push.isAvailable) return failed('Firebase not available')
  if (!(await requestNotificationPermissions())) return failed('Permissions not granted')
  return registerDevice()
}

async function registerDevice(): Promise<PushSetup> {
  const token = await getFCMToken()
  if (!token) return failed('Could not get FCM token')
  try {
    await registerFCMToken(token)
    await setFcmToken(token)
    return { success: true, token, message: 'FCM setup complete' }
  } catch (error) {
    return failed((error as Error).message || 'FCM setup failed')
  }
}

export const getStoredFCMToken = getFcmToken

export const requestNotificationPermissions = (): Promise<boolean> => attempt(push.requestPermission, false)

/** Never the token of somebody who has signed out. */
export const getFCMToken = (): Promise<string | null> =>
  attempt(async () => {
    await dropLeftToken()
    return push.getToken()
  }, null)

/** Stored from a sign-out until the token is gone. Until then the old account's messages arrive, whoever has the phone. */
const LEFT = 'pushTokenLeft'

let dropping: Promise<void> | null = null

/** Fails without a network. */
function dropLeftToken(): Promise<void> {
  const drop = async () => {
    if (!(await kv.get(LEFT))) return
    await push.deleteToken()
    await kv.remove(LEFT)
  }
  dropping ??= drop().finally(() => {
    dropping = null
  })
  return dropping
}

async function leaveToken(): Promise<void> {
  // Sessions that end by themselves keep theirs.
  if (!push.isAvailable || (await getFcmToken())) return
  await kv.set({ [LEFT]: '1' })
  await dropLeftToken()
}

authEvents.on('AUTH_LOGOUT', () => void leaveToken().catch(() => {}))

/** At the start: does what a sign-out without a network left undone. Never fails. */
export async function finishSignOut(): Promise<void> {
  if (!push.isAvailable || !(await kv.get(LEFT).catch(() => null))) return
  // Whoever has signed in since could not be registered.
  if (await isAuthenticated()) await registerDevice()
  else await dropLeftToken().catch(() => {})
}

async function attempt<Result>(work: () => Promise<Result>, otherwise: Result): Promise<Result> {
  try {
    return await work()
  } catch (error) {
    logger.error(error, { kind: 'push' })
    return otherwise
  }
}

export const getDeviceInfo = () => ({ platform: 'android', model: device.info.model || 'unknown' })

export async function registerFCMToken(token: string): Promise<unknown> {
  const noAnswer = 'Failed to register FCM token'
  if (!token) throw new ApiError('refused', noAnswer)
  try {
    return await call(
      'POST /notifications/register-token',
      {},
      { token, deviceInfo: getDeviceInfo() },
      { strict: true },
    )
  } catch (error) {
    const isAnswered = error instanceof ApiError && (error.kind === 'refused' || error.message)
    throw isAnswered ? error : new ApiError('network', noAnswer)
  }
}

/** Hands on what arrives while the app is open, and taps on notifications. Gives back how to stop. */
export function setupNotificationListeners(
  onForegroundMessage: (data: PushData) => void,
  onNotificationTap: (data: PushData) => void,
): () => void {
  if (!push.isAvailable) return () => {}
  try {
    return push.listen({ onMessage: onForegroundMessage, onTap: onNotificationTap, onTokenChange: renewToken })
  } catch (error) {
    logger.error(error, { kind: 'push' })
    return () => {}
  }
}

async function renewToken(token: string): Promise<void> {
  await attempt(async () => {
    await setFcmToken(token)
    if (await isAuthenticated()) await registerFCMToken(token)
  }, undefined)
}
