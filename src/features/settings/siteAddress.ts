/** A whole address of the web. Null for anything else: some would run in the app's own page, others belong to other apps. */
export function siteAddress(text: string | undefined): string | null {
  try {
    const { protocol, href } = new URL(text ?? '')
    return protocol === 'https:' || protocol === 'http:' ? href : null
  } catch {
    return null
  }
}

const forOtherApps =
  /^(tel|sms|mailto|whatsapp|tg|market|itms-appss?):|^https:\/\/(play\.google\.com\/store|(apps|itunes)\.apple\.com)\//i

/** Calls, mails, messengers and the store, which the phone opens better than a page. */
export const isForOtherApps = (address: string): boolean => forOtherApps.test(address)
