import type { GiftEvent } from '@protocol/gifts'
import { useEffect } from 'react'
import { usePreference } from '@/core/preferences'
import { GiftAnimation } from '@/features/gifts/GiftAnimation'
import { ReadyWebPage } from '@/platform/WebPage'
import { roomLayers } from '../session/roomLayers'
import { roomSettings } from '../session/roomSettings'
import { useRoom } from '../session/useRoom'
import { EffectLayer } from './EffectLayer'
import { endFullScreenGift, isForced, keepFullScreenGifts } from './giftQueues'
import { useEffectsSeen } from './useEffectsSeen'

roomLayers.add({ id: 'giftAnimation', order: 80, when: () => true, Component: FullScreenGifts })

/** Gifts that fill the screen, one after the other. */
function FullScreenGifts() {
  const gift = usePlayingGift()
  const isSoundOff = useRoom(({ voice }) => voice.isSoundOff)
  const [hasSounds] = usePreference(roomSettings.effectSound)
  return (
    <EffectLayer>
      <ReadyWebPage />
      <GiftAnimation
        data={gift}
        muted={!gift?.forcePlayEffects && (isSoundOff || !hasSounds)}
        onComplete={() => gift && endFullScreenGift(gift)}
      />
    </EffectLayer>
  )
}

/** The one to play now. What nobody saw isn't made up for later. */
function usePlayingGift(): GiftEvent | null {
  const isSeen = useEffectsSeen()
  const [isWanted] = usePreference(roomSettings.giftAnim)
  const gift = useRoom(({ fullScreenGifts, isGiftGap }) => (isGiftGap ? undefined : fullScreenGifts[0]))

  useEffect(() => {
    // Also those that come while nobody looks.
    if (!isSeen && gift) keepFullScreenGifts(() => false)
  }, [isSeen, gift])
  useEffect(() => {
    if (!isWanted) keepFullScreenGifts(isForced)
  }, [isWanted])

  return gift && isSeen && (isWanted || isForced(gift)) ? gift : null
}
