import { ApiError } from '@protocol/apiError'
import type { CropRect } from '@protocol/rooms'
import type { RouteBody, RouteData } from '@protocol/routes'
import type { SendOptions } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'
import { unlessDone } from '@/core/calls/unlessDone'
import { upload } from '@/core/calls/upload'
import { getAccessToken } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownSentenceFor } from '@/ui/sheets/codeSentences'
import { cropFields } from './roomSummary'

export const getHotRooms = (page = 1, limit = 20, country?: string | null, options?: SendOptions) =>
  call('GET /voice/rooms/hot', { page, limit, ...(country && { country }) }, undefined, {
    ...options,
  })

export const getFriendsRooms = (page = 1, limit = 20) => call('GET /voice/rooms/friends', { page, limit })

/** Those in which rooms are open. */
export const getActiveCountries = () => call('GET /voice/rooms/countries')

/** The own room, also when it is closed. */
export const getUserActiveRoom = () => call('GET /voice/rooms/me/active')

export const getOtherUserActiveRoom = (userId: string) => call('GET /voice/rooms/user/:userId/active', { userId })

export async function getRoomDetails(id: string) {
  const details = await call('GET /voice/rooms/:id', { id })
  // The service has been seen to say "success" and nothing else.
  if (!details?.room) throw new ApiError('network', '')
  return details
}

export const openRoom = (id: string) => call('PUT /voice/rooms/:id', { id }, { isActive: true })

export const closeRoom = (id: string) => call('PUT /voice/rooms/:id', { id }, { isActive: false })

export const joinRoom = (id: string, password?: string) =>
  call('POST /voice/rooms/:id/join', { id }, password ? { password } : {}, { reads: true })

export const leaveRoom = (id: string) => call('POST /voice/rooms/:id/leave', { id })

export const takeSeat = (id: string, seatNumber: number) =>
  call('POST /voice/rooms/:id/seats/take', { id }, { seatNumber })

export const leaveSeat = (id: string) => call('POST /voice/rooms/:id/seats/leave', { id })

export const addRoomAdmin = (id: string, targetUserId: string) =>
  call('POST /voice/rooms/:id/admins', { id }, { targetUserId })

export const removeRoomAdmin = (id: string, userId: string) =>
  call('DELETE /voice/rooms/:id/admins/:userId', { id, userId })

/** One setting at a time. */
export const updateRoomSettings = (id: string, settings: RouteBody<'PUT /voice/rooms/:id/settings'>) =>
  call('PUT /voice/rooms/:id/settings', { id }, settings, { strict: true })

export type NewRoom = {
  roomName: string
  roomTag: string
  isPublic: boolean
  maxSeats: number
  password?: string
  cover?: Pick<PickedFile, 'uri' | 'type'>
  /** The part of a GIF or video to show. */
  coverCrop?: CropRect
}

type Created = RouteData<'POST /voice/rooms'>

/** Fails with a message that can be shown as it is. */
export async function createRoom({ cover, coverCrop, password, ...room }: NewRoom): Promise<Created> {
  if (!(await getAccessToken())) {
    throw new ApiError('refused', i18n.t('uploads.noToken'))
  }
  // A public room has none, whatever was typed before.
  const secret: Record<string, string> = !room.isPublic && password ? { password } : {}
  try {
    if (!cover) return await call('POST /voice/rooms', {}, { ...room, ...secret })

    const { roomName, roomTag, isPublic, maxSeats } = room
    const fields = {
      roomName,
      roomTag,
      isPublic: String(isPublic),
      maxSeats: String(maxSeats),
      ...secret,
      ...(coverCrop && cropFields(coverCrop)),
      coverImage: coverFile(cover),
    }
    return await upload('POST /voice/rooms', {}, fields, { timeoutMs: 120_000 })
  } catch (error) {
    return unlessDone(creationFailure(error as ApiError, Boolean(cover)), findCreated)
  }
}

/** People have one room each. */
async function findCreated(): Promise<Created | undefined> {
  const { room } = (await getUserActiveRoom()) ?? {}
  return room && { room }
}

const coverTypes = ['image/jpeg', 'image/png', 'image/gif', 'image/webp', 'video/mp4', 'video/quicktime']

/** "cover.jpg", "cover.gif", "cover.quicktime". Whatever the service doesn't know goes as a JPEG. */
export function coverFile({ uri, type }: Pick<PickedFile, 'uri' | 'type'>) {
  const known = coverTypes.includes(type) ? type : 'image/jpeg'
  return { uri, type: known, name: `cover.${known === 'image/jpeg' ? 'jpg' : known.split('/')[1]}` }
}

export function creationFailure(failure: ApiError, hasCover: boolean): ApiError {
  const { kind, status, error = '', message } = failure
  const answer = hasCover ? i18n.t('uploads.status', { status }) : error || i18n.t('uploads.serverError')
  return new ApiError(kind, message || ownSentenceFor(error) || answer, failure)
}
