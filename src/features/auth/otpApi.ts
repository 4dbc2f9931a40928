import type { OtpPurpose } from '@protocol/auth'
import { call } from '@/core/calls/call'

export const sendOtp = (phone: string, purpose: OtpPurpose) => call('POST /auth/phone/otp/send', {}, { phone, purpose })
export const resendOtp = (ticket: string) => call('POST /auth/phone/otp/resend', {}, { ticket })
export const verifyOtp = (ticket: string, code: string) => call('POST /auth/phone/otp/verify', {}, { ticket, code })
