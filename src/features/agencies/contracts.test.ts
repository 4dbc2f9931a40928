import { ApiError } from '@protocol/apiError'
import { expect, test } from 'vitest'
import { contractErrorMessage, formatRate, isContractOffer } from './contracts'

test.each([
  [12.499, '12.5'],
  [0.125, '0.13'],
  ['7', '7'],
  [null, '0'],
  [undefined, '—'],
  ['much', '—'],
])('a rate of %s reads %s', (value, text) => expect(formatRate(value)).toBe(text))

test.each([
  [{ free: { broadcaster: 1 }, approved: { broadcaster: 2 } }, true],
  [{ free: { broadcaster: 1 }, approved: null }, false],
  ['free', false],
  [null, false],
])('%o can be chosen from: %s', (offer, isWhole) => expect(isContractOffer(offer)).toBe(isWhole))

const refusal = (error: string, data?: object) => new ApiError('refused', 'No', { error, data: { data } })

test.each([
  [refusal('TRANSFER_COOLDOWN', { daysLeft: 5 }), 'You must wait 5 more day(s) before changing agency.'],
  [refusal('TRANSFER_COOLDOWN', { daysLeft: 0 }), 'You must wait 0 more day(s) before changing agency.'],
  [refusal('TRANSFER_COOLDOWN'), 'You must wait ? more day(s) before changing agency.'],
  [refusal('toString'), null],
  [new Error('NO_AGENCY'), null],
])('%o is explained', (error, text) => expect(contractErrorMessage(error)).toBe(text))
