import type { OtpPurpose } from '@protocol/auth'
import { call } from '@/core/calls/call'

const reads = { reads: true }

export const sendOtp = (phone: string, purpose: OtpPurpose) =>
  call('POST /auth/phone/otp/send', {}, { phone, purpose }, reads)
export const resendOtp = (ticket: string) => call('POST /auth/phone/otp/resend', {}, { ticket }, reads)
export const verifyOtp = (ticket: string, code: string) =>
  call('POST /auth/phone/otp/verify', {}, { ticket, code }, reads)
