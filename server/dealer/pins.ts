/*
 * Guards sales with a six-digit PIN, kept as a salted hash. Each check first looks at the lock,
 * then compares hashes, and counts wrong entries on the stored PIN. Changing a PIN runs the same
 * check on the present one, so both ways share one count and one lock.
 */
import { randomUUID, scryptSync } from 'node:crypto'
import type { PinStatus } from '@protocol/dealer'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'

const MOST_WRONG = 5
const MINUTE = 60_000
const LOCK_MINUTES = 15

type Pin = {
  salt: string
  hash: string
  /** Wrong entries since the last right one. */
  wrong: number
  /**
   * In milliseconds of the service's clock. A moment that has passed locks nothing.
   */
  lockedUntil: number
}

declare module '../core/db' {
  interface Db {
    /** With which dealers and sellers confirm what they send, by person. */
    pins: Map<string, Pin>
  }
}

type Known = Pick<Service, 'clock' | 'db'>

const hashOf = (text: string, salt: string): string => scryptSync(text, salt, 32).toString('hex')

/**
 * A new salt each time, so two people with equal digits have different hashes.
 */
export function makePin(digits: string): Pin {
  const salt = randomUUID()
  return { salt, hash: hashOf(digits, salt), wrong: 0, lockedUntil: 0 }
}

/** 0 while it isn't locked. */
const waitMinutes = ({ clock }: Known, pin: Pin | undefined): number =>
  Math.max(0, Math.ceil(((pin?.lockedUntil ?? 0) - clock.now()) / MINUTE))

export function pinStatus(service: Known, userId: string): PinStatus {
  const pin = service.db.pins.get(userId)
  const wait = waitMinutes(service, pin)
  return { hasPin: pin !== undefined, locked: wait > 0, waitMinutes: wait }
}

const refuseLocked = (minutes: number): never =>
  refuse('PIN_LOCKED', `Too many wrong attempts. Try again in ${minutes} minutes.`, 403, { waitMinutes: minutes })

/** Lets nobody past without the right PIN. */
export function checkPin(service: Known, userId: string, given: unknown): void {
  const pin = service.db.pins.get(userId) ?? refuse('PIN_NOT_SET', 'Please create a PIN first.')
  const wait = waitMinutes(service, pin)
  // Comes before the comparison, so entries during a lock are neither compared nor counted.
  if (wait > 0) refuseLocked(wait)
  if (hashOf(String(given), pin.salt) === pin.hash) {
    pin.wrong = 0
    return
  }
  pin.wrong++
  // After the first wrong entry 5 - 1 = 4 are left. The fifth leaves 0 and falls through to the
  // lock.
  const attemptsLeft = MOST_WRONG - pin.wrong
  if (attemptsLeft > 0) refuse('PIN_WRONG', 'This PIN is wrong.', 403, { attemptsLeft })
  // Once the lock has run out, five attempts are open again.
  pin.wrong = 0
  pin.lockedUntil = service.clock.now() + LOCK_MINUTES * MINUTE
  refuseLocked(LOCK_MINUTES)
}

/** Equal digits, or digits that run up or down, also past 9. */
function isTooSimple(digits: string): boolean {
  // The step between neighbours, modulo 10: 567890 gives 1 throughout, as (0 - 9 + 10) % 10 = 1.
  // Equal digits give 0, and digits running down give 9. 123123 gives 1 and 8, so it passes.
  const steps = new Set([...digits.slice(1)].map((digit, i) => (Number(digit) - Number(digits[i]) + 10) % 10))
  return steps.size === 1 && [0, 1, 9].some((step) => steps.has(step))
}

type Wish = { pin: string; currentPin?: string }

export function setPin(service: Known, userId: string, { pin, currentPin }: Wish): void {
  const { pins } = service.db
  const digits = String(pin)
  // The new PIN is judged before the present one is checked, so a poor choice costs no attempt.
  if (!/^\d{6}$/.test(digits)) refuse('PIN_FORMAT', 'A PIN has six digits.')
  if (isTooSimple(digits)) refuse('PIN_TOO_SIMPLE', 'This PIN is too easy to guess.')
  if (pins.has(userId)) {
    if (!currentPin) refuse('PIN_EXISTS', 'You have a PIN already. Please change it with the present one.', 409)
    checkPin(service, userId, currentPin)
  }
  // Replaces the whole entry, its count and lock included.
  pins.set(userId, makePin(digits))
}
