import type { SentPaymentContext, SupportMessage, SupportSession, SupportSummary } from '@protocol/support'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { numberOf, recordsIn } from '@/core/records'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { faqCategories, faqItems, rowsIn } from './supportRecords'

/** Photos may take so long without moving. */
export const PHOTO_MS = 60_000

/** Coins stay on the phone: what the order was worth, the service knows better. */
const contextBody = (context?: PaymentSupportContext): SentPaymentContext | undefined =>
  context && {
    kind: context.kind,
    code: context.code,
    platform: context.platform,
    orderId: context.orderId,
    productId: context.productId,
    packageId: context.packageId,
  }

type Page = { messages?: SupportMessage[]; hasMore?: boolean }

/** A part of a chat, the newest line first. */
export const pageOf = <Answer extends Page>(answer: Answer | undefined) => ({
  ...(answer as Answer),
  messages: recordsIn(answer?.messages),
  hasMore: answer?.hasMore === true,
})

export type SupportNews = { messages: readonly SupportMessage[]; session?: SupportSession }

/** What an action has brought, the oldest line first. */
const newsOf = (answer: Partial<SupportNews> | undefined): SupportNews => ({
  messages: recordsIn(answer?.messages),
  session: answer?.session,
})

export const getSupportChat = async () => pageOf(await call('GET /support/chat'))

/** `before`: the oldest line held. */
export const getSupportMessages = async (before: string) => pageOf(await call('GET /support/chat/messages', { before }))

/** Never fails: without questions people write. */
export const getSupportFaq = (lang: string) =>
  call('GET /support/faq', { lang }).then(
    (answer) => faqCategories(answer?.categories),
    () => [],
  )

export const suggestSupportFaq = (q: string, lang: string) =>
  call('GET /support/faq/suggest', { q, lang }).then(
    (answer) => faqItems(answer?.items),
    () => [],
  )

export const askSupportFaq = async (faqId: string, tempId: string, lang: string) =>
  newsOf(await call('POST /support/chat/faq', {}, { faqId, tempId, lang }))

export const connectSupportAgent = async (context?: PaymentSupportContext) =>
  newsOf(await call('POST /support/chat/agent', {}, { context: contextBody(context) }))

/** Sent again with the same `tempId`, it arrives once. */
export async function sendSupportMessage(
  text: string,
  tempId: string,
  image?: PickedFile,
  context?: PaymentSupportContext,
) {
  const told = contextBody(context)
  if (!image) return newsOf(await call('POST /support/chat/messages', {}, { text, tempId, context: told }))
  const fields = { text, tempId, context: told && JSON.stringify(told), image }
  return newsOf(await upload('POST /support/chat/messages', {}, fields, { timeoutMs: PHOTO_MS }))
}

export const closeSupportChat = async () => newsOf(await call('POST /support/chat/close'))

/** Without a rating they would rather not say, and aren't asked again. */
export const rateSupportSession = async (sessionId: string, rating?: number | null, comment = '') =>
  (await call('POST /support/chat/rate', {}, rating ? { sessionId, rating, comment } : { sessionId, skip: true }))
    ?.session

/** Gives the answer with its verdict, or null when nobody has heard it. */
export const sendSupportFaqFeedback = (messageId: string, helpful: boolean) =>
  call('POST /support/chat/messages/:messageId/feedback', { messageId }, { helpful }).then(
    (answer) => answer?.message ?? null,
    () => null,
  )

/** Of one chat, or of all. Whether it arrives shows in the next count. */
export const markSupportRead = (sessionId?: string): Promise<void> =>
  call('POST /support/chat/read', {}, sessionId ? { sessionId } : undefined).then(
    () => {},
    () => {},
  )

export async function getSupportHistory(before?: string) {
  const answer = await call('GET /support/chat/history', { before })
  return { items: rowsIn(answer?.items), hasMore: answer.hasMore === true }
}

export const getSupportHistoryMessages = async (sessionId: string, before?: string) =>
  pageOf(await call('GET /support/chat/history/:id/messages', { id: sessionId, before }))

const countsIn = (answer?: Partial<SupportSummary>): SupportSummary => ({
  queue: numberOf(answer?.queue),
  mine: numberOf(answer?.mine),
  mineUnread: numberOf(answer?.mineUnread),
  total: numberOf(answer?.total),
})

/** Never fails: without an answer nothing waits. */
export const staffSupportSummary = () => call('GET /admin/support-chat/summary').then(countsIn, () => countsIn())
