import { ApiError } from '@protocol/apiError'
import type { StoreItem } from '@protocol/mall'
import { useQuery } from '@tanstack/react-query'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { queryClient } from '@/core/queryClient'
import { fieldsOf, isRecord, numberOf } from '@/core/records'
import { followMessageRights, setMessageRights } from '@/features/mall/messageRights'
import { useRoomVisit } from '@/features/visit/roomVisit'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { packsIn } from './quotas'

type ImageRights = {
  /** Both the service and this room allow pictures. */
  isOn: boolean
  quota: number
  cooldownSec: number
  packs: StoreItem[]
}

const UPLOAD_MS = 60_000

const rightsQuery = (roomId: string) => ({
  queryKey: ['roomImageRights', roomId],
  queryFn: async (): Promise<ImageRights> => {
    const data: unknown = await call('GET /room-images/quota', { roomId })
    const { settings, roomAllows, ...rights } = fieldsOf(data)
    const { enabled, ...pace } = fieldsOf(settings)
    setMessageRights('room_image', rights.quota)
    return {
      isOn: enabled === true && roomAllows === true,
      quota: numberOf(rights.quota),
      cooldownSec: numberOf(pace.cooldownSec),
      packs: packsIn(rights),
    }
  },
})

/** What the user may send in this room. Asked anew whenever the input opens; undefined after a failure too. */
export function useImageRights(): ImageRights | undefined {
  const roomId = useRoomVisit((visit) => visit.activeRoomId) ?? ''
  const { data, isError } = useQuery({ ...rightsQuery(roomId), enabled: roomId !== '' })
  return isError ? undefined : data
}

export const knownRights = (roomId: string) => queryClient.getQueryData<ImageRights>(rightsQuery(roomId).queryKey)

export function changeRights(roomId: string, fields: Partial<ImageRights>): void {
  queryClient.setQueryData<ImageRights>(rightsQuery(roomId).queryKey, (now) => now && { ...now, ...fields })
  setMessageRights('room_image', fields.quota)
}

// They hold in every room, and the mall sells them too.
followMessageRights('room_image', (quota) =>
  queryClient.setQueriesData<ImageRights>({ queryKey: ['roomImageRights'] }, (now) =>
    now && now.quota !== quota ? { ...now, quota } : now,
  ),
)

type Sending = { replyTo?: string; signal: AbortSignal; onProgress: (share: number) => void }

export const sendRoomImage = (roomId: string, file: PickedFile, { replyTo, ...options }: Sending) =>
  upload(
    'POST /room-images/send',
    {},
    { roomId, image: { ...file, name: file.name || `room_${Date.now()}.jpg` }, replyTo },
    { ...options, timeoutMs: UPLOAD_MS, strict: true },
  )

/** For everybody. */
export const deleteRoomImage = (roomId: string, messageId: string) =>
  call('DELETE /room-images/:roomId/:messageId', { roomId, messageId }, undefined, { strict: true })

/** Why a picture was refused, and for how many seconds. */
export function refusalIn(error: unknown): { code?: string; retryAfter: number } {
  if (!(error instanceof ApiError)) return { retryAfter: 0 }
  return { code: error.error, retryAfter: isRecord(error.data) ? numberOf(error.data.retryAfter) : 0 }
}
