/*
 * Pins the exact Turkish wording of the console texts for full, partial and unknown data. Tables
 * pair a partial session, line or payment with the expected text, and small builders fill in the
 * required fields. A change of wording in the tested functions therefore has to be made here too.
 */
import type { SupportPaymentContext, SupportSession } from '@protocol/support'
import { expect, test } from 'vitest'
import type { SupportLine } from '@/features/support/chat/supportLines'
import { holderText, paymentLines, purchaseLines, staffWords, standingOf, userRows } from './consoleTexts'

const session = (more: Partial<SupportSession>): SupportSession => ({ _id: 'a', stage: 'queue', ...more })

// The place shows for stage queue and a position above 0: 3 gives '(3.)' and 0 gives nothing. The
// last case has a position as well, but its stage is human.
test.each<[Partial<SupportSession>, string]>([
  [{ user: { playerId: 7 }, queuePosition: 3 }, 'ID 7 · Sırada (3.)'],
  [{ queuePosition: 0 }, 'ID — · Sırada'],
  [{ stage: 'human', assignedTo: { _id: 'e', username: 'Elif' }, queuePosition: 3 }, 'ID — · Görüşmede · Elif'],
])('stands there as %o', (more, text) => expect(standingOf(session(more))).toBe(text))

test('who only reads is told so, admins may take over', () => {
  expect(holderText(session({ assignedTo: { _id: 'e', username: 'Elif' } }), true)).toBe('Elif ilgileniyor.')
  expect(holderText(session({}), false)).toBe('Başka bir temsilci ilgileniyor — sadece okuyabilirsin.')
})

/**
 * Written without a zone, which JavaScript reads as local time, so the expected 18:04 doesn't hang
 * on where the test runs.
 */
const at = '2026-03-05T18:04:00'
const line = (more: Partial<SupportLine>): SupportLine => ({
  ...{ _id: '1', key: '1', senderId: 'bot', messageType: 'system', content: '', status: 'sent', sentAt: at },
  ...more,
})

// 'toString' is inherited by every plain object, so this case fails if labels are looked up
// without checking for own keys. Its time 'soon' is no date and is left out. A line without a code
// stays empty although it has a time.
test.each<[Partial<SupportLine>, string]>([
  [{ code: 'context_attached', content: 'GPA.1' }, 'Ödeme bilgisi eklendi (GPA.1) · 18:04'],
  [{ code: 'queued_offline', content: at }, 'Talep sıraya girdi (mesai dışı) · 18:04'],
  [{ code: 'toString', sentAt: 'soon' }, 'toString'],
  [{}, ''],
])('the service says %o', (more, text) => expect(staffWords.systemText(line(more))).toBe(text))

const purchase = { status: 'voided' }
test.each<[SupportPaymentContext, string[]]>([
  [
    {
      code: 'NO_RECEIPT',
      platform: 'google_play',
      at,
      orderId: 'GPA.1',
      package: { name: 'Big', coins: 1100 },
      purchase,
    },
    [
      '💳 Ödeme ekranından geldi · Makbuz alınamadı (coin yüklenmedi)',
      'Google Play · 05.03.2026 18:04',
      'Sipariş GPA.1 · Big (1.100 coin) · Kayıt: iade/ters ibraz',
    ],
  ],
  [
    { code: 'NEW_CODE', platform: 'toString', orderId: 'GPA.1' },
    ['💳 Ödeme ekranından geldi · NEW_CODE', 'Mağaza ? · —', 'Sipariş GPA.1 · Kayıt: sistemde yok'],
  ],
  [{}, ['💳 Ödeme ekranından geldi · hata kodu yok', 'Mağaza ? · —', 'Sipariş no yok']],
])('admins read of a payment %o, others only what the phone told', (context, lines) => {
  expect(paymentLines(context, true)).toEqual(lines)
  // Others get the first two of the same lines, so what concerns the order must come after them.
  expect(paymentLines(context, false)).toEqual(lines.slice(0, 2))
})

test('a card shows balances only when it has them, and a ban before all else', () => {
  const valuesOf = (rows: ReturnType<typeof userRows>) => rows.map(({ value }) => value).join()
  // With vipLevel 0 the first row reads 'Yok', and the ban hides that the user is online. No
  // reason is given, so nothing follows its dash. The three balance rows are missing without a
  // wallet.
  expect(valuesOf(userRows({ vipLevel: 0, isBanned: true, isOnline: true }))).toBe('Yok,BANLI — ,—,—,—,0')
  const wallet = { yuvoCoins: 12500, usdWithdrawable: 3.5 }
  // The wallet has no diamonds field, which reads as a dash and not as 0.
  expect(valuesOf(userRows({ vipLevel: 3, isOnline: true, agencyRole: 'owner', wallet }))).toBe(
    'VIP3,Çevrim içi,Ajans sahibi,—,—,0,12.500,—,3.5',
  )
  expect(purchaseLines({})).toEqual(['Yok'])
})
