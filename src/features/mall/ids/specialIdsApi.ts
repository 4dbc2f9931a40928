import type { SpecialIdPattern, SpecialIdPrice, SpecialIdVoucher } from '@protocol/specialIds'
import { call } from '@/core/calls/call'
import { payment } from '@/core/calls/payOnce'
import { knownNumber, numberOf, recordsIn } from '@/core/records'
import { itemsIn } from '../storeApi'

const strict = { strict: true }
const paid = { ...strict, ...payment }

export async function getSpecialIdPatterns(): Promise<SpecialIdPattern[]> {
  const { patterns } = (await call('GET /special-id/patterns', {}, undefined, strict)) ?? {}
  return itemsIn({ items: patterns }).map((pattern) => ({ ...withShape(pattern), prices: pricesIn(pattern) }))
}

/** Some services write null where nothing stands before the digits. */
const withShape = <Pattern extends Pick<SpecialIdPattern, 'prefix' | 'pattern'>>(pattern: Pattern): Pattern => ({
  ...pattern,
  prefix: pattern.prefix ?? '',
  pattern: pattern.pattern ?? '',
})

/** 0 days are for good: a price that doesn't say for how long is none. */
const pricesIn = ({ prices }: SpecialIdPattern): SpecialIdPrice[] =>
  recordsIn(prices).flatMap((price) => {
    const days = knownNumber(price.days)
    return days === undefined ? [] : { days, coins: numberOf(price.coins) }
  })

/** Whether nobody has this ID. */
export const checkSpecialId = (value: string, patternCode: string) =>
  call('POST /special-id/check', {}, { value, patternCode }, { ...strict, reads: true })

export const purchaseSpecialId = (value: string, patternCode: string, days: number) =>
  call('POST /special-id/purchase', {}, { value, patternCode, days }, paid)

/** The receiver chooses the digits. */
export const giftSpecialId = (patternCode: string, days: number, recipientId: string) =>
  call('POST /special-id/gift', {}, { patternCode, days, recipientId }, paid)

export async function getSpecialIdVouchers(): Promise<SpecialIdVoucher[]> {
  const { vouchers } = (await call('GET /special-id/vouchers', {}, undefined, strict)) ?? {}
  return itemsIn({ items: vouchers }).map(withShape)
}

export const claimSpecialIdVoucher = (id: string, value: string) =>
  call('POST /special-id/vouchers/:id/claim', { id }, { value }, paid)

export const getMySpecialId = () => call('GET /special-id/me', {}, undefined, strict)
