/** As Google Play keeps it for a device until it is settled. `accountId` is the app's mark: who pays. */
export type StandInPurchase = {
  productId: string
  purchaseToken: string
  orderId: string
  accountId: string
  /** False while the money is on its way. */
  isPaid: boolean
}

/** A song that a phone would have on it. `url` is a whole address, and different for each. */
export type StandInSong = { title: string; fileName: string; url: string; seconds: number; size: number }

/** What the development server does for browsers in place of Google, the phone service and a phone's own songs. The true service has none of it. */
export type StandInRoutes = {
  /** Unknown ones are missing from the answer. */
  'POST /stand-ins/store/products': {
    body: { productIds: readonly string[] }
    data: { products: { productId: string; price: string }[] }
  }
  /** Refuses with "ALREADY_OWNED" what this device still holds. */
  'POST /stand-ins/store/buy': {
    body: { deviceId: string; productId: string; accountId: string; isPaid: boolean }
    data: StandInPurchase
  }
  'POST /stand-ins/store/held': { body: { deviceId: string }; data: { purchases: StandInPurchase[] } }
  'POST /stand-ins/store/settle': { body: { purchaseToken: string }; data: unknown }
  /** A code to any number: whether it has an account is not looked at. */
  'POST /stand-ins/phone/send': { body: { phone: string }; data: { ticket: string } }
  /** Refuses a wrong code with the phone service's own error, `WRONG_CODE`. */
  'POST /stand-ins/phone/confirm': { body: { ticket: string; code: string }; data: { idToken: string } }
  'POST /stand-ins/songs': { body: object; data: { songs: StandInSong[] } }
}

export const WRONG_CODE = 'auth/invalid-verification-code'

/** Small window with sample accounts, at the root of the server. Pages of other origins may read it too. */
export const GOOGLE_WINDOW = '/stand-ins/google'

/** What that window posts to its opener before it closes. */
export type GoogleAnswer = { idToken: string } | { problem: 'cancelled' | 'noToken' | 'inProgress' | 'servicesMissing' }

/** The root of the site that stands in for the true video site: its player's script, thumbnails, and pages to browse. */
export const STAND_IN_VIDEOS = '/stand-ins/videos'
