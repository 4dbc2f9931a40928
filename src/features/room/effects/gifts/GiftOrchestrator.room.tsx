/*
 * Turns the gift events of a room into list rows, flying copies and banners. A gift to a seat
 * passes through `gatherGifts` into the tray, and the tray reports through `onFlight` when copies
 * should set off, which adds a burst for that row. Banners take a separate way: straight from the
 * event into a queue. `GiftShow` holds the bursts and the subscriptions, so unmounting it ends
 * both.
 */
import type { GiftEvent } from '@protocol/gifts'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePreference } from '@/core/preferences'
import { replaceToast, type Toast } from '@/features/notifications/toasts'
import { roomEffects } from '@/features/visit/roomEffects'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomSettings } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { EffectLayer, useEffectSpace } from '../EffectLayer'
import { bannerShownMs } from '../TopBanner'
import { LANE_PRIORITY } from '../topBannerLane'
import { useBannerLaneQueue } from '../useBannerLaneQueue'
import { useEffectsSeen } from '../useEffectsSeen'
import { GiftBanner, type GiftBannerItem } from './GiftBanner'
import { GiftBurst } from './GiftBurst'
import { GiftTray, type GiftTrayHandle } from './GiftTray'
import { gatherGifts, toTrayMessage } from './gatherGifts'
import { giftBannerLook } from './giftBannerLook'
import type { Burst } from './giftShow'

roomLayers.add({ id: 'giftShow', order: 40, when: () => true, Component: GiftOrchestrator })

/** What a room shows of gifts beside their films. When nobody sees the room, all of it ends. */
function GiftOrchestrator() {
  const isSeen = useEffectsSeen()
  // The layer stays mounted while its content comes and goes. Bursts begin empty when the room is
  // seen again.
  return <EffectLayer>{isSeen && <GiftShow />}</EffectLayer>
}

function GiftShow() {
  const { height, toLayer } = useEffectSpace()
  const seatBottom = useRoom((room) => room.seatBottom)
  const tray = useRef<GiftTrayHandle>(null)
  const upper = useRowBursts()
  const lower = useRowBursts()
  const banners = useGiftBanners()
  // The effect below subscribes once, but `announce` depends on the current preference. The effect
  // event lets the old subscription call the latest one.
  const announce = useEffectEvent(banners.announce)

  useEffect(() => {
    const sends = gatherGifts((message) => tray.current?.push(message))
    const stops = [
      sends.clear,
      roomEffects.take('seatGift', ({ banner, ...gift }) => {
        const message = toTrayMessage(gift, useRoom.getState().me.id)
        replaceNotice(gift)
        // A null `roomId` marks a gift given here, so its banner can't be pressed.
        if (gift.worldNotice || gift.roomNotice) announce({ ...message, banner, roomId: null })
        sends.add(message, gift.recipientId)
      }),
      roomEffects.take('worldGift', ({ banner, roomId, ...gift }) => {
        // Such a gift gets a banner but no row and no burst.
        announce({ ...toTrayMessage({ ...gift, giftCoinPrice: 0 }, ''), banner, roomId })
      }),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [])

  // The tray expects `top` in window coordinates. If no seat bottom is known and a layer 780 high
  // lies 20 below the window's edge, `toLayer` gives -20 for the window's top, and the tray goes
  // to 327.6 + 20 = 347.6. Banners stand outside the untouchable view, since they may take a
  // press. The burst's id is in its key because `GiftBurst` plans its course only on mounting.
  return (
    <>
      <View style={styles.untouchable}>
        {[upper, lower].map(
          ({ burst, end }, row) => burst && <GiftBurst key={`${row} ${burst.id}`} burst={burst} onDone={end} />,
        )}
        <GiftTray
          ref={tray}
          top={seatBottom === null ? 0.42 * height - toLayer({ x: 0, y: 0 }).y : seatBottom + 16}
          onFlight={(row, start, message) => (row === 0 ? upper : lower).add({ ...message, start })}
        />
      </View>
      {banners.current && <GiftBanner key={banners.current.key} item={banners.current} onDone={banners.onDone} />}
    </>
  )
}

/** The notice of an own gift comes with it, if at all. */
const NOTICE_MS = 3000

/** Whoever gets a gift in this room sees it here: the notice would lie over its banner. */
function replaceNotice({ senderId, recipientId }: GiftEvent): void {
  const { me } = useRoom.getState()
  if (recipientId !== me.id || senderId === me.id) return
  // A toast that names no sender counts as a match too.
  const isTold = ({ type, sender }: Toast) => type === 'gift_received' && (!sender._id || sender._id === senderId)
  visit.after(NOTICE_MS, replaceToast(isTold))
}

/** What flies from one row of the list. Gifts given meanwhile fly together afterwards. */
function useRowBursts() {
  // Holds two at most: the burst in flight, then the one that waits.
  const [[burst], setBursts] = useState<readonly Burst[]>([])
  return {
    burst,
    // With a burst flying, gifts of 3 and then 4 become one waiting burst of 7. All but the count
    // comes from the newest, its id and targets included.
    add: (next: Burst) =>
      setBursts(([flying, waiting]) =>
        flying ? [flying, { ...next, count: next.count + (waiting?.count ?? 0) }] : [next],
      ),
    // Drops the one that flew and moves the waiting one up, or leaves the list empty.
    end: () => setBursts(([, ...waiting]) => waiting),
  }
}

function useGiftBanners() {
  const [isWanted] = usePreference(roomSettings.giftBanner)
  const { current, enqueue, dropWaiting, onDone } = useBannerLaneQueue<GiftBannerItem>(LANE_PRIORITY.gift, true, {
    cap: Number.POSITIVE_INFINITY,
    shownMs: ({ banner }) => bannerShownMs(giftBannerLook(banner).holdMs),
  })
  useEffect(() => {
    // Turning the preference off clears what is queued, and `announce` lets nothing new in.
    if (!isWanted) dropWaiting()
  }, [isWanted, dropWaiting])
  return { current, onDone, announce: (item: GiftBannerItem) => isWanted && enqueue(item) }
}

const styles = StyleSheet.create({ untouchable: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
