/*
 * Makes up histories of transactions and games for people to look at. Both are rows counted back
 * from the given time, with new ids on each call, so repeated calls don't clash. The transactions
 * only fill a list: their amounts are not meant to add up to a balance.
 */
import { randomUUID } from 'node:crypto'
import type { GameHistoryRow, WalletTransaction } from '@protocol/wallet'

/**
 * May be null, as in the samples that name no person on one side.
 */
type Side = WalletTransaction['from']

/** One transaction of every type, and the odd ones that the service sends too. */
const samples = (me: Side, other: Side): Partial<WalletTransaction>[] => [
  { type: 'topup', amount: 1100, from: null, notes: '1100 coins' },
  { type: 'store_purchase', amount: -300, notes: 'Photo pack' },
  { type: 'gift_sent', amount: -50, from: me, to: other, notes: 'Rose' },
  { type: 'gift_received', amount: 40, currency: 'diamonds', from: other, to: me, notes: 'Rose' },
  { type: 'diamond_convert', amount: -5000, currency: 'Diamonds' },
  { type: 'coindealer_purchase', amount: 10_000, from: other, to: me },
  { type: 'coindealer_transfer', amount: -10_000, from: me, to: other },
  { type: 'usd_transfer_to_coindealer', amount: -12.345, currency: 'USD', from: me, to: other, status: 'pending' },
  { type: 'withdrawal_request', amount: -20, currency: 'usd', status: 'rejected', notes: 'The account is closed.' },
  { type: 'admin_credit', amount: 500, from: null, notes: 'Sorry for Sunday evening, when gifts came an hour late.' },
  { type: 'admin_debit', amount: -500, to: null },
  { type: 'silver_credit', amount: 7, currency: 'silver' },
  { amount: 1, createdAt: undefined },
]

/**
 * The distance between two neighbouring transactions.
 */
const HOUR_MS = 3_600_000

/** A history of this length that ends now, the newest first. */
export function sampleTransactions(count: number, now: number, me: Side, other: Side): WalletTransaction[] {
  // The thirteen samples repeat in turn: row 13 is a top-up again, like row 0. A count below
  // thirteen leaves the last kinds out.
  const all = samples(me, other)
  // The sample is spread last and so overrides the defaults. That is how the pending and rejected
  // ones get their status, and how the last sample, which has no type, loses its date: its
  // explicit undefined replaces the one reckoned here.
  return Array.from({ length: count }, (_, i) => ({
    _id: randomUUID(),
    amount: 0,
    status: 'completed',
    createdAt: new Date(now - i * HOUR_MS).toISOString(),
    ...all[i % all.length],
  }))
}

/**
 * Shared names keep a round consistent.
 */
const wheel = { tr: 'Şans çarkı', en: 'Lucky wheel' }
/**
 * The winning pick of the round: 200 at odds of 5 brings 1000.
 */
const apple = { tr: 'Elma', en: 'Apple' }
/**
 * The losing pick: its 100 and the 200 above make the bet of 300.
 */
const melon = { tr: 'Karpuz', en: 'Watermelon' }

/** One game of each kind, and one that older apps don't know. */
export const sampleGames = (now: number): GameHistoryRow[] =>
  [
    {
      kind: 'round',
      gameName: wheel,
      roundNo: 1204,
      bet: 300,
      win: 1000,
      result: { name: apple, odds: 5 },
      presses: 3,
      picks: [
        { name: apple, amount: 200, win: 1000 },
        { name: melon, amount: 100 },
      ],
    },
    {
      kind: 'spin',
      gameName: { tr: 'Meyve makinesi', en: 'Fruit machine' },
      bet: 100,
      win: 0,
      info: [{ k: 'mult', v: 2 }],
    },
    {
      kind: 'session',
      gameName: { tr: 'Balık avı', en: 'Fishing' },
      bet: 250,
      win: 410,
      info: [
        { k: 'shots', v: 50 },
        { k: 'kills', v: 12 },
      ],
    },
    {
      kind: 'crash',
      gameName: { tr: 'Roket', en: 'Rocket' },
      roundNo: 88,
      bet: 500,
      win: 1256,
      info: [
        { k: 'cashout', v: 2.512 },
        { k: 'crash', v: 3.1 },
      ],
    },
    { kind: 'table', gameName: 'Ludo', bet: 1000, win: 1000, info: [{ k: 'players', v: 4 }] },
    { kind: 'quiz', gameName: { tr: 'Bilgi yarışması', en: 'Quiz' }, bet: 0, win: 20, free: true },
  ].map((game, i) => ({ id: randomUUID(), at: now - i * 90_000, ...game }))
