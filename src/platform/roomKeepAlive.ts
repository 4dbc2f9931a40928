import type { KeepAliveStep } from './roomKeepAlive.types'

/** Only Android ends apps that play in the background. */
export const startRoomKeepAlive: KeepAliveStep = async () => {}
export const stopRoomKeepAlive: KeepAliveStep = async () => {}
export const isRoomKeepAliveActive = (): boolean => false
