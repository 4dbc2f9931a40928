import type { AppSettings } from '@protocol/settings'

/** Whether the service itself sends codes to numbers with this dial code. The phone service sends the others. */
export function isFallbackCountry(dialCode: string, settings: AppSettings | null): boolean {
  const listed = settings?.features?.otpCountryDialCodes
  if (!dialCode || !Array.isArray(listed)) return false
  const wanted = dialCode.startsWith('+') ? dialCode : `+${dialCode}`
  // "+1" and "+1684" fit each other, whichever of them is listed.
  return listed
    .map((entry) => String(entry).trim())
    .some((entry) => entry !== '' && (wanted.startsWith(entry) || entry.startsWith(wanted)))
}
