import type { SessionUser, Tokens } from '@protocol/auth'
import { useSyncExternalStore } from 'react'

/** The keys are also read by older versions of the app: their names and forms are fixed. */
export const SESSION_KEYS = {
  ACCESS_TOKEN: 'accessToken',
  REFRESH_TOKEN: 'refreshToken',
  USER: 'user',
  FCM_TOKEN: 'fcmToken',
} as const

/** Grows with every sign-in and sign-out. An answer that belongs to an older number changes nothing. */
export const sessionNumber = (): number => 0

export async function getAccessToken(): Promise<string | null> {
  return null
}
export async function setAccessToken(_token: string): Promise<void> {}
export async function getRefreshToken(): Promise<string | null> {
  return null
}
export async function setRefreshToken(_token: string): Promise<void> {}
export async function getFcmToken(): Promise<string | null> {
  return null
}
export async function setFcmToken(_token: string): Promise<void> {}
export async function removeFcmToken(): Promise<void> {}

export async function getUser(): Promise<SessionUser | null> {
  return null
}
export async function setUser(_user: SessionUser): Promise<void> {}
/** Changes part of the stored user, one change at a time. Does nothing while nobody is stored. */
export async function updateUser(_change: (user: SessionUser) => SessionUser): Promise<void> {}

export async function setSession(_session: { tokens: Tokens; user: SessionUser }): Promise<void> {}
/** Signs out: the push token goes too. */
export async function clearSession(): Promise<void> {}
/** For sessions that ended by themselves: this device still gets its push messages. */
export async function clearSessionPreserveFcm(): Promise<void> {}

export async function isAuthenticated(): Promise<boolean> {
  return Boolean(await getAccessToken())
}

/** Part of the stored user, in a widget. Redraws only when that part changes. */
export function useSessionUser<Part>(select: (user: SessionUser | null) => Part): Part {
  return useSyncExternalStore(
    () => () => {},
    () => select(null),
  )
}
