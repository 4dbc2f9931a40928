/*
 * Turns support data into the Turkish lines and rows the console shows. The functions keep no
 * state and expect gaps: fields may be missing, and a code may have no entry in the tables. Two
 * helpers carry much of this: labelOf falls back to the raw name, and joined drops empty parts
 * before it puts dots between the rest.
 */
import type { SupportPaymentContext, SupportSession, SupportUserCard } from '@protocol/support'
import { grouped } from '@/core/numbers'
import { numberOf, recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import type { SupportLine } from '@/features/support/chat/supportLines'
import type { SupportWords } from '@/features/support/chat/supportView'
import { isolate } from '@/i18n/isolate'
import type { InfoRow } from '@/ui/lists/InfoRows'
import { colors } from '@/ui/theme'
import { SUPPORT_PAYMENT_CODE_TR, SUPPORT_STAGE_TR } from '../supportWords'

/**
 * Partial, so a lookup may give undefined and the types make the reader of a table deal with names
 * it lacks.
 */
type Labels = Readonly<Partial<Record<string, string>>>

/** What has no label here stands as the server calls it. */
const labelOf = (labels: Labels, name: string): string => (Object.hasOwn(labels, name) && labels[name]) || name

/**
 * Drops false, null, undefined and '' alike, so a part can be written as a condition followed by
 * its text without leaving a stray dot.
 */
const joined = (parts: readonly (string | false | null | undefined)[]): string => parts.filter(Boolean).join(' · ')

export const dateTR = (time: string | undefined): string => dateText(time, 'dd.MM.yyyy HH:mm') || '—'

/**
 * Zero is a real count and shows as 0; undefined gives the dash. 12500 becomes 12.500.
 */
const countTR = (count: number | undefined): string => (count === undefined ? '—' : grouped(count, 'tr-TR'))

const coinsTR = (coins: number | undefined): string => `${countTR(coins)} coin`

const STAFF_SYSTEM_CODE_TR: Labels = {
  queued: 'Talep sıraya girdi',
  queued_offline: 'Talep sıraya girdi (mesai dışı)',
  context_attached: 'Ödeme bilgisi eklendi',
  agent_joined: 'Temsilci sohbete katıldı',
  transferred: 'Sohbet aktarıldı',
  closed_staff: 'Temsilci sohbeti kapattı',
  closed_user: 'Kullanıcı sohbeti bitirdi',
}

function systemText({ code, content, sentAt }: SupportLine): string {
  if (!code) return ''
  // The content is added for this one code: 'GPA.1' gives 'Ödeme bilgisi eklendi (GPA.1) · 18:04'.
  // With other codes it is left out, even when there is some.
  const order = code === 'context_attached' && content ? ` (${content})` : ''
  return joined([labelOf(STAFF_SYSTEM_CODE_TR, code) + order, dateText(sentAt, 'HH:mm')])
}

const verdicts = { up: '👍 işe yaradı', down: '👎 çözülmedi' }

/** Lines as the staff read them, Turkish in every language. */
export const staffWords: SupportWords = {
  sending: 'gönderiliyor…',
  failed: 'gönderilemedi',
  seen: 'görüldü',
  // The bot alone gets a name, followed by the verdict if there is feedback. Other senders get an
  // empty one.
  nameOf: ({ senderId, feedback }) =>
    senderId === 'bot' ? joined(['🤖 Asistan cevabı', feedback && verdicts[feedback]]) : '',
  asker: 'Kullanıcı',
  systemText,
}

/** Below the name of whoever asks. */
export function standingOf({ user, stage, queuePosition = 0, assignedTo }: SupportSession): string {
  // Positions count from 1; 0 or a missing one shows no place. The leading space belongs to the
  // place, so none is left over without it.
  const place = stage === 'queue' && queuePosition > 0 ? ` (${queuePosition}.)` : ''
  return joined([
    `ID ${user?.playerId ?? '—'}`,
    labelOf(SUPPORT_STAGE_TR, stage) + place,
    isolate(assignedTo?.username ?? ''),
  ])
}

/**
 * Uses || for the name, so an empty username also becomes 'Başka bir temsilci'. Admins aren't told
 * that they can just read, since HolderBanner offers them to take over.
 */
export const holderText = ({ assignedTo }: SupportSession, isAdmin: boolean): string =>
  `${isolate(assignedTo?.username || 'Başka bir temsilci')} ilgileniyor${isAdmin ? '' : ' — sadece okuyabilirsin'}.`

const stores: Labels = { apple_iap: 'App Store', google_play: 'Google Play' }

/** How an order stands in the service's books. */
const PURCHASE_STATUS_TR: Labels = {
  credited: 'yüklendi',
  pending: 'bekliyor',
  failed: 'başarısız',
  voided: 'iade/ters ibraz',
  blocked: 'reddedildi (limit/kapalı)',
}

/** What went wrong with a payment. Admins also read what the service knows of the order. */
export function paymentLines(context: SupportPaymentContext, isAdmin: boolean): string[] {
  // Renamed because package is a reserved word in strict code, as modules are.
  const { code, platform = '', at, orderId, package: pack, purchase } = context
  const reason = code ? labelOf(SUPPORT_PAYMENT_CODE_TR, code) : 'hata kodu yok'
  // Unlike a code, an unknown platform isn't shown raw. The check for an own key keeps 'toString'
  // from finding the inherited function.
  const store = Object.hasOwn(stores, platform) ? stores[platform] : 'Mağaza ?'
  const lines = [joined(['💳 Ödeme ekranından geldi', reason]), joined([store, dateTR(at)])]
  // Others stop here. PaymentBox highlights whatever comes first, so the reason has to stay at the
  // front.
  if (!isAdmin) return lines
  // No purchase at all reads 'sistemde yok', while a purchase without a status reads as a dash.
  // The record is shown below only along with an order number.
  const record = purchase ? labelOf(PURCHASE_STATUS_TR, purchase.status ?? '—') : 'sistemde yok'
  const order = joined([
    orderId ? `Sipariş ${orderId}` : 'Sipariş no yok',
    pack && `${pack.name ?? '—'} (${coinsTR(pack.coins)})`,
    orderId && `Kayıt: ${record}`,
  ])
  return [...lines, order]
}

const AGENCY_ROLE_TR: Labels = {
  broadcaster: 'Yayıncı',
  owner: 'Ajans sahibi',
  assistant: 'Ajans asistanı',
}

function presenceRow({ isBanned, banReason = '', isOnline, lastActive }: SupportUserCard): InfoRow {
  const label = 'Durum'
  // Checked before isOnline, so a banned user who is online still reads as banned, and in the
  // error colour.
  if (isBanned) return { label, value: `BANLI — ${banReason}`, color: colors.error }
  return { label, value: isOnline ? 'Çevrim içi' : `Son görülme ${dateTR(lastActive)}` }
}

/** Who asks. Balances are there for those who may see them. */
export function userRows(user: SupportUserCard): InfoRow[] {
  const { vipLevel, agencyRole, language, createdAt, previousSessions = 0, wallet } = user
  // The first six rows are there for every user; the three balances follow when there is a wallet.
  // A missing balance gives a dash, so it can't be mistaken for zero. The dollar amount isn't
  // grouped: 12.5 stays 12.5.
  return [
    { label: 'VIP', value: numberOf(vipLevel) ? `VIP${vipLevel}` : 'Yok' },
    presenceRow(user),
    { label: 'Ajans rolü', value: agencyRole ? labelOf(AGENCY_ROLE_TR, agencyRole) : '—' },
    { label: 'Dil', value: language || '—' },
    { label: 'Kayıt', value: dateTR(createdAt) },
    { label: 'Önceki destek', value: String(previousSessions) },
    ...(wallet
      ? [
          { label: 'Coin', value: countTR(wallet.yuvoCoins) },
          { label: 'Elmas', value: countTR(wallet.diamonds) },
          { label: 'Çekilebilir $', value: String(wallet.usdWithdrawable ?? '—') },
        ]
      : []),
  ]
}

export function purchaseLines({ purchases }: SupportUserCard): string[] {
  const lines = recordsIn(purchases).map(({ createdAt, coins, status, orderId }) =>
    joined([dateTR(createdAt), coinsTR(coins), status, orderId]),
  )
  // A missing list and an empty one both end as 'Yok', so the title on the card has a line below
  // it.
  return lines.length > 0 ? lines : ['Yok']
}

/** What colleagues have noted of the end, and what the person thought of it. */
export const endingRows = ({ closeNote, rating, ratingComment }: SupportSession): InfoRow[] => [
  ...(closeNote ? [{ label: 'Kapanış notu', value: closeNote }] : []),
  ...(rating
    ? [{ label: 'Puan', value: '★★★★★'.slice(0, rating) + (ratingComment ? ` — ${ratingComment}` : '') }]
    : []),
]
