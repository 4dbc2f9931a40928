import type { OtpPurpose, PhoneProof } from '@protocol/auth'
import type { AppSettings } from '@protocol/settings'
import type { RouteParams } from '@/core/pages/routes'
import { verifyPhone } from '@/platform/signIn/phoneVerification'
import { isFallbackCountry } from './isFallbackCountry'
import { resendOtp, sendOtp, verifyOtp } from './otpApi'
import type { PhoneParts } from './phoneNumbers'
import { phoneProof } from './phoneProof'

type CodePage = RouteParams['OTPVerify']
export type PhoneMode = NonNullable<CodePage['mode']>

const purposes: Record<PhoneMode, OtpPurpose> = { signup: 'register', resetPassword: 'reset', bind: 'link' }

/** Has a code sent to the number, by whoever serves its country. Gives what the page opens with that takes the code. */
export async function requestCode(
  number: PhoneParts,
  mode: PhoneMode,
  settings: AppSettings | null,
): Promise<CodePage> {
  const { dialCode, flag } = number.country
  const page = { phoneNumber: number.national, dialCode, flag, mode }
  if (isFallbackCountry(dialCode, settings)) {
    const { ticket, actionUrl } = await sendOtp(number.international, purposes[mode] ?? 'register')
    return { ...page, provider: 'backend', ticket, actionUrl }
  }
  phoneProof.setConfirmation(await verifyPhone(number.international))
  return { ...page, provider: 'firebase' }
}

export async function requestAnotherCode({ provider, ticket, dialCode, phoneNumber }: CodePage): Promise<void> {
  if (provider === 'backend' && ticket) await resendOtp(ticket)
  else phoneProof.setConfirmation(await verifyPhone(dialCode + phoneNumber))
}

/** What exchanges the code for a proof. Null when nobody remembers the code: the phone service's half ends with the app. */
export function codeCheck({ provider, ticket }: CodePage): ((code: string) => Promise<PhoneProof>) | null {
  if (provider === 'backend' && ticket) {
    return async (code) => ({ phoneToken: (await verifyOtp(ticket, code)).phoneToken })
  }
  const confirmation = phoneProof.getConfirmation()
  return confirmation && (async (code) => ({ idToken: await confirmation.confirm(code) }))
}
