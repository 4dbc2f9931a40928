import type { GiftBanner, GiftEvent } from '@protocol/gifts'
import { roomSettings } from '@/features/visit/roomSettings'
import { addRoomState, type RoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'

declare module '@/features/visit/roomEffects' {
  interface RoomEffects {
    /** Flies to the seat of whoever gets it, and stands in the list of gifts. */
    seatGift: GiftEvent & {
      /** The middle of their seat in the window. Without one they sit on none. */
      recipientPosition?: { x: number; y: number }
      /** Coins for one. */
      giftCoinPrice: number
      banner: GiftBanner | null
    }
    /** Somebody gave it in another room. */
    worldGift: GiftEvent & { roomId: string | null; banner: GiftBanner | null }
  }
}

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** The first one plays, the others wait. */
    fullScreenGifts: readonly GiftEvent[]
    /** A moment of rest between two of them. */
    isGiftGap: boolean
  }
}
addRoomState({ fullScreenGifts: [], isGiftGap: false })

/** So many play before a new one at most. Pictures count only for pictures. */
const MAX_GIFTS = 3
const GAP_MS = 300

/** Plays whether people want gift animations or not. */
export const isForced = ({ forceGlobalAnimation, forcePlayEffects }: GiftEvent): boolean =>
  forceGlobalAnimation || forcePlayEffects

/** Lets a gift fill the screen as soon as those before it are over. When too many wait, it never does. */
export function enqueueFullScreenGift(gift: GiftEvent): void {
  const { fullScreenGifts, isGameShown } = useRoom.getState()
  const isWanted = roomSettings.giftAnim.now() || isForced(gift)
  const before = hasEffect(gift) ? fullScreenGifts.filter(hasEffect) : fullScreenGifts
  if (!isWanted || isGameShown || before.length >= MAX_GIFTS) return
  const [playing, ...waiting] = [...fullScreenGifts, gift]
  // Somebody has paid a lot for an effect: it doesn't wait behind a rose. Nor does it take the place of one that waits.
  const inOrder = [...waiting.filter(hasEffect), ...waiting.filter((other) => !hasEffect(other))]
  useRoom.setState({ fullScreenGifts: [playing ?? gift, ...inOrder] })
}

/** One fills the screen now. */
export const isGiftOn = ({ fullScreenGifts, isGiftGap }: RoomState): boolean => fullScreenGifts.length > 0 && !isGiftGap

const hasEffect = ({ giftAnimationUrl }: GiftEvent) => Boolean(giftAnimationUrl)

/** Its animation is over. */
export function endFullScreenGift(gift: GiftEvent): void {
  useRoom.setState({ isGiftGap: true })
  visit.after(GAP_MS, () => {
    keepFullScreenGifts((other) => other !== gift)
    useRoom.setState({ isGiftGap: false })
  })
}

export const keepFullScreenGifts = (isKept: (gift: GiftEvent) => boolean): void =>
  useRoom.setState(({ fullScreenGifts }) => ({ fullScreenGifts: fullScreenGifts.filter(isKept) }))
