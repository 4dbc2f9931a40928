import type { GiftEvent } from '@protocol/gifts'
import { useEffect } from 'react'
import { usePreference } from '@/core/preferences'
import { roomLayers } from '../session/roomLayers'
import { roomSettings } from '../session/roomSettings'
import { useRoom } from '../session/useRoom'
import { endFullScreenGift, isForced, keepFullScreenGifts } from './giftQueues'
import { useEffectsSeen } from './useEffectsSeen'

roomLayers.add({ id: 'giftAnimation', order: 80, when: () => true, Component: GiftAnimation })

/** Gifts that fill the screen, one after the other. So far none of them has a picture to show, so each is over at once. */
function GiftAnimation() {
  const gift = usePlayingGift()
  useEffect(() => {
    if (gift) endFullScreenGift(gift)
  }, [gift])
  return null
}

/** The one to play now. What nobody saw isn't made up for later. */
function usePlayingGift(): GiftEvent | null {
  const isSeen = useEffectsSeen()
  const [isWanted] = usePreference(roomSettings.giftAnim)
  const gift = useRoom(({ fullScreenGifts, isGiftGap }) => (isGiftGap ? undefined : fullScreenGifts[0]))

  useEffect(() => {
    if (!isSeen) keepFullScreenGifts(() => false)
  }, [isSeen])
  useEffect(() => {
    if (!isWanted) keepFullScreenGifts(isForced)
  }, [isWanted])

  return gift && isSeen && (isWanted || isForced(gift)) ? gift : null
}
