import type { SessionUser } from '@protocol/auth'
import { WRONG_CODE } from '@protocol/standIns'
import { Refusal, refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { findAccount } from './accounts'
import { type Codes, createCodes } from './codes'
import { writeIdToken } from './idTokens'

declare module '../core/db' {
  interface Db {
    codes: Codes
  }
}

/** A number in its international form, as every client writes it. */
function international(phone: unknown): string {
  return /^\+\d{7,15}$/.test(String(phone)) ? String(phone) : refuse('INVALID_PHONE', 'This is no phone number.')
}

function refusePurpose(purpose: string, owner: SessionUser | undefined, asker: SessionUser | undefined) {
  if (purpose === 'register' && owner) refuse('PHONE_ALREADY_REGISTERED', 'This number already has an account.')
  if (purpose === 'reset' && !owner) refuse('USER_NOT_FOUND', 'No account is registered with this number.')
  if (purpose !== 'link') return
  if (!asker) refuse('INVALID_TOKEN', 'Please sign in.', 401)
  if (owner === asker) refuse('PHONE_IS_CURRENT', 'This is already your number.')
  if (owner) refuse('PHONE_TAKEN', 'This number is linked to another account.')
}

export const area: Area = ({ clock, control, db, openRoute, seed }) => {
  seed('codes', () => createCodes(clock))

  openRoute('POST /auth/phone/otp/send', ({ body, user }) => {
    const phone = international(body.phone)
    refusePurpose(body.purpose, findAccount(db, 'phoneNumber', phone), user)
    return { ticket: db.codes.send(phone, body.purpose) }
  })
  openRoute('POST /auth/phone/otp/resend', ({ body }) => db.codes.resend(body.ticket))
  openRoute('POST /auth/phone/otp/verify', ({ body }) => {
    const { phoneToken } = db.codes.verify(body.ticket, body.code)
    return { phoneToken }
  })

  openRoute('POST /stand-ins/phone/send', ({ body }) => ({
    ticket: db.codes.send(international(body.phone), 'phone service'),
  }))
  openRoute('POST /stand-ins/phone/confirm', ({ body }) => {
    try {
      const { phone } = db.codes.verify(body.ticket, body.code)
      return { idToken: writeIdToken({ sub: phone, phone_number: phone }) }
    } catch (error) {
      if (error instanceof Refusal && error.code === 'OTP_INVALID') return refuse(WRONG_CODE, error.message)
      throw error
    }
  })

  control.add({ area: 'Phone numbers', label: 'Forget the limits for codes', run: () => db.codes.forgetLimits() })
  control.add({
    area: 'Phone numbers',
    label: 'Send codes from here',
    // To numbers that begin like one of these; "+" fits all. The phone service sends the others. Pages learn it as they load.
    fields: () => ({ dialCodes: db.settings.features?.otpCountryDialCodes?.join(' ') ?? '' }),
    run({ dialCodes }) {
      const otpCountryDialCodes = dialCodes.split(/[\s,]+/).filter(Boolean)
      db.settings.features = { ...db.settings.features, otpCountryDialCodes }
    },
  })
}
