/** In points from the top left corner of the window, or of the layer that effects play in. */
export type Point = { x: number; y: number }

/** What somebody gave at one moment, to one or to several, as the list of running gifts takes it. */
export type TrayMessage = {
  id: string
  senderId: string
  senderName: string
  senderAvatar?: string
  giftId: string
  giftImageUrl: string
  /** For each who gets it. */
  count: number
  recipientCount: number
  /** The first one's. */
  recipientName: string
  /** Coins of all of it. */
  coin: number
  isMine: boolean
  /** Where they sit, in the window. Null: on no seat in sight. */
  targets: readonly (Point | null)[]
}

/** Copies of a gift that fly from its row in the list to the seats. */
export type Burst = Pick<TrayMessage, 'id' | 'giftImageUrl' | 'count' | 'targets'> & {
  /** In the window. */
  start: Point
}
