import type { GiftItem } from '@protocol/gifts'

/** What one send is made of, as it was when they pressed. Later choices don't touch it. */
export type GiftSendSnapshot = {
  gift: GiftItem
  /** In the order in which they were chosen. */
  recipientIds: readonly string[]
  /** For each of them. */
  quantity: number
}

export type GiftSendOutcome =
  | { ok: true; newBalance: number | null }
  /** `available`: the coins they have, when the server refused for lack of them and told. */
  | { ok: false; insufficient: boolean; available: number | null }

/** Sends the snapshot's quantity times `multiplier`. Never fails; says itself what went wrong, lacking coins only unless `silent`. */
export type SendGift = (snapshot: GiftSendSnapshot, multiplier: number, silent?: boolean) => Promise<GiftSendOutcome>
