import { ApiError } from '@protocol/apiError'
import type { NewTicket } from '@protocol/tickets'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import type { Photos } from '@/ui/forms/useAddPhotos'

export const getMyTickets = (page = 1, limit = 20) =>
  call('GET /support/my-tickets', { page, limit }, undefined, { strict: true })

export const getTicketDetails = (id: string) => call('GET /support/:id', { id }, undefined, { strict: true })

const form = { strict: true, timeoutMs: 30_000 } as const

export async function createTicket(ticket: NewTicket, photos: Photos = []) {
  const { subject, message, category, priority } = ticket
  const attachments = ready(photos, 'attachment')
  return upload('POST /support', {}, { subject, message, category, priority, attachments }, form)
}

export async function replyToTicket(id: string, message: string, photos: Photos = []) {
  const attachments = ready(photos, 'reply')
  return upload('POST /support/:id/reply', { id }, { message, attachments }, form)
}

const MAX_BYTES = 10 * 1024 * 1024

/** Some phones give a photo no name. What the server would refuse for its size isn't sent. */
function ready(photos: Photos, kind: string): Photos {
  if (photos.reduce((sum, { size }) => sum + size, 0) > MAX_BYTES) {
    throw new ApiError('refused', '', { error: 'FILE_TOO_LARGE' })
  }
  return photos.map((photo, i) => ({ ...photo, name: photo.name || `${kind}_${Date.now()}_${i}.jpg` }))
}
