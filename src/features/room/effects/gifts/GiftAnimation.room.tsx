import type { GiftEvent } from '@protocol/gifts'
import { useEffect } from 'react'
import { useBusy } from '@/core/busy'
import { usePreference } from '@/core/preferences'
import { GiftAnimation } from '@/features/gifts/GiftAnimation'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomSettings } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { ReadyWebPage } from '@/platform/WebPage'
import { effectKind } from '@/ui/pictures/effectKind'
import { useOverlayLayer } from '@/ui/sheets/OverlayHost'
import { EffectLayer, useEffectSpace } from '../EffectLayer'
import { useEffectsSeen } from '../useEffectsSeen'
import { TRAY_SPACE } from './GiftTray'
import { endFullScreenGift, isForced, keepFullScreenGifts } from './giftQueues'
import '../../events/rocket/rocketState'

roomLayers.add({ id: 'giftAnimation', order: 80, when: () => true, Component: FullScreenGifts })

/** One after the other. The film of an own gift lies above the panel it was given from, where people go on. */
function FullScreenGifts() {
  const gift = usePlayingGift()
  const isOwnFilm = useRoom(({ me }) => gift?.senderId === me.id && isFilm(gift))
  useOverlayLayer(
    isOwnFilm && (
      <EffectLayer>
        <FullScreenGift gift={gift} />
      </EffectLayer>
    ),
    undefined,
    true,
  )
  return (
    <EffectLayer>
      <ReadyWebPage />
      {!isOwnFilm && <FullScreenGift gift={gift} />}
    </EffectLayer>
  )
}

/** Fills the screen. Pictures are small: whatever comes by itself needn’t wait for them. */
const isFilm = ({ giftAnimationUrl, giftImageUrl }: GiftEvent) =>
  effectKind(giftAnimationUrl || giftImageUrl) !== 'picture'

function FullScreenGift({ gift }: { gift: GiftEvent | null }) {
  const isSoundOff = useRoom(({ voice }) => voice.isSoundOff)
  const [hasSounds] = usePreference(roomSettings.effectSound)
  const { height, toLayer } = useEffectSpace()
  const seatBottom = useRoom((room) => room.seatBottom)
  return (
    <GiftAnimation
      data={gift}
      muted={!gift?.forcePlayEffects && (isSoundOff || !hasSounds)}
      // Who gives what stands above it.
      pictureTop={Math.min(toLayer({ x: 0, y: (seatBottom ?? 0.42 * height) + TRAY_SPACE }).y, 0.7 * height)}
      onComplete={() => gift && endFullScreenGift(gift)}
    />
  )
}

/** The one to play now. What nobody saw isn't made up for later. */
function usePlayingGift(): GiftEvent | null {
  const isSeen = useEffectsSeen()
  const [isWanted] = usePreference(roomSettings.giftAnim)
  // Two films at once would be none: the room's rocket begins between two gifts.
  const isHeld = useRoom(({ isGiftGap, launches }) => isGiftGap || launches[0]?.step === 'film')
  const next = useRoom(({ fullScreenGifts }) => fullScreenGifts[0])
  const gift = isHeld ? undefined : next
  const hasFilm = useRoom(({ fullScreenGifts }) => fullScreenGifts.some(isFilm))
  useBusy('film', isSeen && hasFilm)

  useEffect(() => {
    // Also those that come while nobody looks.
    if (!isSeen && next) keepFullScreenGifts(() => false)
  }, [isSeen, next])
  useEffect(() => {
    if (!isWanted) keepFullScreenGifts(isForced)
  }, [isWanted])

  return gift && isSeen && (isWanted || isForced(gift)) ? gift : null
}
