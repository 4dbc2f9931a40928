import { isCreditTx } from '@protocol/rules/creditRule'
import type { WalletTransaction } from '@protocol/wallet'
import { expect, test } from 'vitest'
import { translator } from '@/i18n/translator'
import { formatDate, labelOf, sizeOf, statusKeyOf, unitOf } from './transactions'

const t = translator('screens', () => 'en')
const side = { username: 'Can' }
const reader = { _id: 'ayse', username: 'Ayşe' }

test.each<[string, Partial<WalletTransaction>, string]>([
  ['both sides: the type decides', { type: 'topup', from: side, to: side }, '+ Top Up'],
  ['bought from a dealer', { type: 'coindealer_purchase', from: side, to: { _id: 'ayse' } }, '+ Coin Purchase'],
  ['sold by a dealer', { type: 'coindealer_transfer', from: { username: 'Ayşe' }, to: side }, '- Coin Transfer'],
  ['no side: the type decides', { type: 'gift_sent' }, '- Gift Sent'],
  ['from the service', { type: 'store_purchase', from: null }, '+ Store Purchase'],
  ['to the service', { type: 'gift_received', to: null }, '- Gift Received'],
  ['between nobody', { type: 'admin_debit', from: null, to: null }, '+ Admin Debit'],
  ['an unknown type', { type: 'Bonus_CREDIT' }, '+ Bonus_CREDIT'],
  ['a type that every object has', { type: 'constructor' }, '- constructor'],
  ['no type', {}, '- '],
  ['an empty type', { type: null as never }, '- '],
])('sign and label: %s', (_name, fields, expected) => {
  const transaction = { _id: '1', amount: 5, ...fields }
  expect(`${isCreditTx(transaction, reader) ? '+' : '-'} ${labelOf(transaction, t)}`).toBe(expected)
})

test.each<[Partial<WalletTransaction>, [string, number, string | null]]>([
  [{ currency: 'USD', amount: -2.5, status: 'completed' }, ['beans', 2.5, null]],
  [{ currency: 'Diamonds', status: 'pending' }, ['💎', 5, 'transactionHistory.statusPending']],
  [{ currency: 'gold', status: 'failed' }, ['coins', 5, 'transactionHistory.statusRejected']],
  [{ amount: '70' as never }, ['coins', 70, 'transactionHistory.statusRejected']],
  [{ amount: undefined, currency: null as never, status: 'completed' }, ['coins', 0, null]],
])('unit, amount and status of %o', (fields, expected) => {
  const transaction = { _id: '1', amount: 5, ...fields } as WalletTransaction
  expect([unitOf(transaction), sizeOf(transaction), statusKeyOf(transaction)]).toEqual(expected)
})

test('times read as the language writes them; what is no date stays as it is', () => {
  expect(formatDate('2026-03-05T14:30:00', 'en')).toMatch(/^05 Mar 2026 {2}02:30 pm$/i)
  expect(formatDate('2026-03-05T14:30:00', 'tr')).toBe('05 Mar 2026  14:30')
  const odd = ['yesterday', undefined, null as never]
  expect(odd.map((value) => formatDate(value, 'en'))).toEqual(['yesterday', '', ''])
})
