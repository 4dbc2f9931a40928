/** Which part of an animation video holds its mask. */
export type AlphaSide = 'left' | 'right' | 'topright' | 'none'

/** How a gift's banner looks. */
export type GiftBanner = { level?: number | string; style?: unknown; url?: string }

/** One gift as a room shows it, whoever gave it. */
export type GiftEvent = {
  giftId: string
  giftName: string
  /** Fills the screen. Many gifts have none. */
  giftAnimationUrl?: string
  giftImageUrl: string
  senderId: string
  /** Names and pictures as shown: masked for those who hide. */
  senderName: string
  senderAvatar?: string
  recipientId?: string
  recipientName: string
  recipientAvatar?: string
  quantity: number
  hasSoundEffect: boolean
  /** Told to all rooms. */
  worldNotice: boolean
  /** Plays also for those who have turned gift animations off. */
  forceGlobalAnimation: boolean
  /** The same on the giver's own screen. */
  forcePlayEffects: boolean
  /** Gets a banner in the room. */
  roomNotice: boolean
  alphaSide: AlphaSide
}

/** A gift as the server describes it when somebody gives it. */
export type GivenGift = {
  id?: string
  _id?: string
  name?: string
  animationUrl?: string | null
  imageUrl?: string
  quantity?: number
  hasSoundEffect?: boolean
  worldNotice?: boolean
  forceGlobalAnimation?: boolean
  roomNotice?: boolean
  alphaSide?: string
  /** Coins for one. Which of the three names it has differs. */
  coinPrice?: number | null
  cost?: number | null
  price?: number | null
  banner?: GiftBanner | null
}

/** Who gives whom. */
type Hands = {
  senderId?: string
  senderName?: string
  senderProfilePicture?: string
  recipientId?: string
  recipientName?: string
}

/** One gift as the list has it. Old records lack fields. */
export type GiftItem = {
  _id?: string
  id?: string
  name?: string
  imageUrl?: string
  /** Fills the screen: a video with its mask, an SVGA animation or a picture. */
  animationUrl?: string | null
  /** Coins for one. */
  coinPrice?: number
  /** Only for a couple of that level. 0: for everybody. */
  cpLevelRequired?: number
  /** Only from or for a guardian of that tier. */
  guardLevelRequired?: number
  hasSoundEffect?: boolean
  worldNotice?: boolean
  forceGlobalAnimation?: boolean
  forcePlayEffects?: boolean
  roomNotice?: boolean
  alphaSide?: string
}

export type GiftCategory = { _id: string; name: string; isActive?: boolean }

/** What is sent. For somebody alone, and for several, some fields differ. */
export type NewGift = {
  giftId: string
  recipientId: string | string[]
  /** For each of them. */
  quantity: number
  context: 'room' | 'chat'
  roomId?: string
  /** During a team battle: on which side it counts. */
  battleId?: string
  seatNumber?: number
  seatNumbers?: (number | null)[]
}

export type GiftAnswer = {
  newBalance?: number | null
  recipients?: { recipientId: string; recipientName: string; diamondsEarned: number }[]
  banner?: GiftBanner | null
}

export type GiftRoutes = {
  /** By key, in no order that matters. Under "event" lie its categories. */
  'GET /mall/gifts/tabs': { data: { tabs?: Record<string, unknown> | null } }
  'GET /mall/gifts': { query: { tab: string; categoryId?: string }; data: { gifts?: GiftItem[] } | GiftItem[] }
  'POST /mall/gifts/send': { body: NewGift; data: GiftAnswer }
}

/** How a gift of one's own went, for each request that succeeded. */
export type GiftSendResult = Pick<
  GiftEvent,
  | 'giftId'
  | 'giftName'
  | 'giftImageUrl'
  | 'giftAnimationUrl'
  | 'quantity'
  | 'hasSoundEffect'
  | 'worldNotice'
  | 'forceGlobalAnimation'
  | 'forcePlayEffects'
  | 'roomNotice'
  | 'alphaSide'
> & {
  recipients: { recipientId: string; recipientName: string; diamondsEarned: number }[]
  recipientId: string
  recipientName: string
  newBalance: number
  giftCoinPrice?: number
  banner: GiftBanner | null
}

export type GiftServerEvents = {
  /** To the room, once for each who gets something. The total is that after this gift. */
  gift_sent_room: Hands & { roomTotalDiamonds?: number | null; gift?: GivenGift }
  /** To everybody in any room. */
  gift_world_notice: Hands & { roomId?: string; showBanner?: boolean; forceAnimation?: boolean; gift?: GivenGift }
}
