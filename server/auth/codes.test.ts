import { beforeEach, expect, test, vi } from 'vitest'
import { createClock } from '../core/clock'
import { type Codes, createCodes } from './codes'

const MINUTE = 60_000
const PHONE = '+905551234567'

let clock: ReturnType<typeof createClock>
let codes: Codes

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  clock = createClock()
  codes = createCodes(clock)
  return () => vi.useRealTimers()
})

const newest = () => codes.latest()[0]?.code
const wrong = () => (newest() === '000000' ? '111111' : '000000')

test('resending keeps the ticket, makes a new code, and waits a minute', () => {
  const ticket = codes.send(PHONE, 'register')
  const first = newest()
  clock.move(MINUTE - 1)
  expect(() => codes.resend(ticket)).toThrow('wait a minute')
  clock.move(1)
  while (newest() === first) {
    codes.resend(ticket)
    clock.move(MINUTE)
  }
  expect(() => codes.verify(ticket, first)).toThrow('incorrect')
  expect(codes.verify(ticket, newest()).phone).toBe(PHONE)
})

test('the fourth code for one number within ten minutes is refused, until the limits are forgotten', () => {
  for (const purpose of ['register', 'reset', 'link']) codes.send(PHONE, purpose)
  expect(() => codes.send(PHONE, 'register')).toThrow('Too many codes')
  codes.send('+491511234567', 'register')
  codes.forgetLimits()
  clock.move(1)
  codes.send(PHONE, 'register')
})

test('five wrong codes end a ticket, for the right code and for a new one', () => {
  const ticket = codes.send(PHONE, 'register')
  for (let i = 0; i < 5; i++) expect(() => codes.verify(ticket, wrong())).toThrow('incorrect')
  expect(() => codes.verify(ticket, newest())).toThrow('Too many wrong codes')
  clock.move(MINUTE)
  expect(() => codes.resend(ticket)).toThrow('Too many wrong codes')
})

test('the right code gives the same token again, as long as that lasts', () => {
  const ticket = codes.send(PHONE, 'link')
  clock.move(9 * MINUTE)
  const { phoneToken } = codes.verify(ticket, newest())
  clock.move(9 * MINUTE)
  expect(codes.verify(ticket, newest()).phoneToken).toBe(phoneToken)
  clock.move(MINUTE + 1)
  expect(() => codes.verify(ticket, newest())).toThrow('expired')
})
