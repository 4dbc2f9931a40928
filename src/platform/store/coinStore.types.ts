import type { StoreMethod } from '@protocol/wallet'

/** `price` as the store writes it, in the person's own money. */
export type StoreProduct = { productId: string; price: string }

/** Paid for. Stays with the store until it is settled. */
export type StorePurchase = {
  productId: string
  /** What the server verifies. Apple may hand it over late. */
  purchaseToken?: string
  /** Google's order, or Apple's transaction. */
  orderId?: string
}

/** The phone's own store. It knows no session, so whoever asks says who pays. */
export type CoinStore = {
  /** What the server calls it. */
  method: StoreMethod
  isAvailable(): boolean
  /** Ready to sell. Never fails. */
  connect(): Promise<boolean>
  /** Unknown ones are missing from the answer. Never fails. */
  products(ids: readonly string[]): Promise<StoreProduct[]>
  /**
   * Opens the payment sheet and ends once it is paid, marked with this person's id. Fails with the store's message
   * and a `code`: "CANCELLED" when they changed their mind, "PENDING" when the money is still on its way,
   * "ALREADY_OWNED" when somebody else's purchase of the same waits on this phone.
   */
  buy(productId: string, userId: string): Promise<StorePurchase>
  /** Paid but not settled: this person's, and those that nobody's id marks. Never fails. */
  held(userId: string): Promise<StorePurchase[]>
  /**
   * Hears of payments as the store reports them, once it is connected: also of those that took hours, or that a parent
   * had to allow. What is heard may have been taken by then. Gives what ends it.
   */
  onPaid(tell: () => void): () => void
  /** After the server has credited it. Never fails. */
  settle(purchase: StorePurchase): Promise<void>
}
