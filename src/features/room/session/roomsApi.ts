/*
 * Asks the server for the user's active room through call.
 */
import { call } from '@/core/call'

export const getUserActiveRoom = () =>
  call('GET /voice/rooms/me/active', {}, undefined, { fallback: 'Failed to get active room' })
