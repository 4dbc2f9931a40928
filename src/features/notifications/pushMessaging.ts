import { ApiError } from '@protocol/apiError'
import { getUserId } from '@protocol/rules/roomRoles'
import { authEvents } from '@/core/buses'
import { call } from '@/core/calls/call'
import { logger } from '@/core/faults/logger'
import { getFcmToken, getUser, isAuthenticated, removeFcmToken, setFcmToken } from '@/core/session'
import { device } from '@/platform/device'
import { push } from '@/platform/push'
import type { PushData } from '@/platform/push.types'
import { kv } from '@/platform/storage/kv'

export type PushSetup = { success: boolean; token?: string; message: string }

const failed = (message: string): PushSetup => ({ success: false, message })

/** Registers this device for push messages, right after a sign-in. Never throws. */
export async function setupFCM(): Promise<PushSetup> {
  if (!push.isAvailable) return failed('Firebase not available')
  // First of all: also whoever wants no messages must not get those of somebody else.
  await attempt(dropTokenOfOthers, undefined)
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

/** Never the token of somebody else. */
export const getFCMToken = (): Promise<string | null> =>
  attempt(async () => {
    await dropTokenOfOthers()
    return push.getToken()
  }, null)

/** The id of whoever gets messages by the present token, whoever has the phone. Empty: nobody does. */
const OWNER = 'pushTokenOwner'

async function isOfSomebodyElse(): Promise<boolean> {
  const [known, token, user] = await Promise.all([kv.get(OWNER), getFcmToken(), getUser()])
  // Older versions kept a token, and not whose it is.
  const owner = known ?? (token && 'unknown')
  if (!owner) return false
  // A session that ended by itself leaves its token until somebody comes. A sign-out doesn't.
  return user ? getUserId(user) !== owner : !token
}

let dropping: Promise<void> | null = null

/** Fails without a network. */
function dropTokenOfOthers(): Promise<void> {
  const drop = async () => {
    if (!(await isOfSomebodyElse())) return
    await push.deleteToken()
    await removeFcmToken()
    await kv.set({ [OWNER]: '' })
  }
  dropping ??= drop().finally(() => {
    dropping = null
  })
  return dropping
}

authEvents.on('AUTH_LOGOUT', () => {
  if (push.isAvailable) dropTokenOfOthers().catch(() => {})
})

/** At the start: does what a sign-out without a network left undone. Never fails. */
export async function finishSignOut(): Promise<void> {
  if (!push.isAvailable || !(await isOfSomebodyElse().catch(() => false))) return
  // Whoever has signed in since could not be registered.
  if (await isAuthenticated()) await registerDevice()
  else await dropTokenOfOthers().catch(() => {})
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
  // Before the answer: also when that gets lost, their messages come by it.
  await kv.set({ [OWNER]: getUserId(await getUser()) })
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
    else await kv.set({ [OWNER]: '' })
  }, undefined)
}
