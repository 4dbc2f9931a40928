import type { SupportTab, SupportTopic } from '@protocol/support'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { recordsIn } from '@/core/records'
import { PHOTO_MS, pageOf } from '@/features/support/supportApi'
import { rowsIn } from '@/features/support/supportRecords'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

export async function staffListSessions(tab: SupportTab, page = 1) {
  const answer = await call('GET /admin/support-chat/sessions', { tab, page })
  return { sessions: rowsIn(answer === null ? null : answer?.sessions) }
}

export const staffGetSession = async (id: string) => pageOf(await call('GET /admin/support-chat/sessions/:id', { id }))

/** `before`: the oldest line held. */
export const staffGetMessages = async (id: string, before: string) =>
  pageOf(await call('GET /admin/support-chat/sessions/:id/messages', { id, before }))

/** `force`: from a colleague, for admins. */
export const staffClaim = (id: string, force = false) =>
  call('POST /admin/support-chat/sessions/:id/claim', { id }, force ? { force } : {})

export async function staffSend(id: string, text: string, image?: PickedFile) {
  const route = 'POST /admin/support-chat/sessions/:id/messages'
  const answer = image
    ? await upload(route, { id }, { text, image }, { timeoutMs: PHOTO_MS })
    : await call(route, { id }, { text })
  return recordsIn(answer?.messages)
}

export const staffTransfer = (id: string, staffId: string) =>
  call('POST /admin/support-chat/sessions/:id/transfer', { id }, { staffId })

export const staffSetTopic = (id: string, topic: SupportTopic) =>
  call('POST /admin/support-chat/sessions/:id/topic', { id }, { topic })

/** The note is for colleagues. */
export const staffClose = (id: string, note: string, topic?: SupportTopic) =>
  call('POST /admin/support-chat/sessions/:id/close', { id }, topic ? { note, topic } : { note })

export const staffMarkRead = (id: string): Promise<void> =>
  call('POST /admin/support-chat/sessions/:id/read', { id }).then(
    () => {},
    () => {},
  )

export const staffListStaff = async () => recordsIn((await call('GET /admin/support-chat/staff'))?.staff)

/** Never fails: without them people type. */
export const staffListCanned = () =>
  call('GET /admin/support-chat/canned').then(
    (answer) => recordsIn(answer?.replies),
    () => [],
  )
