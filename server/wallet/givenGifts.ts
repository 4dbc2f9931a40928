declare module '../core/db' {
  interface Db {
    /** The oldest first. */
    givenGifts: GivenGift[]
  }
}

/** Who gave whom what, where and when. Outside of rooms it has no `roomId`. */
export type GivenGift = {
  giftId: string
  from: string
  to: string
  quantity: number
  /** What it cost. */
  coins: number
  at: number
  roomId?: string
  /** What its receiver earned. */
  diamonds?: number
  /** Given while hidden, it stays so. */
  isHidden?: boolean
}
