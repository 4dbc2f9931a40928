/*
 * Listens for pouch news, turns it into notices and shows them one at a time as banners at the
 * top. The path runs from the socket event through `readBroadcast` into the lane queue, and from
 * there to `BroadcastBanner`, whose `onDone` tells the queue to go on. A press on a banner enters
 * the room of the pouch, unless we are in it already.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { enterRoom, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts } from '@/ui/theme'
import { BannerFace } from '../../effects/BannerFace'
import { EffectLayer, useEffectSpace } from '../../effects/EffectLayer'
import { BANNER_TEXT_HALO, bannerShownMs, TopBanner } from '../../effects/TopBanner'
import { LANE_PRIORITY } from '../../effects/topBannerLane'
import { useBannerLaneQueue } from '../../effects/useBannerLaneQueue'
import { useEffectsSeen } from '../../effects/useEffectsSeen'
import { bagPicture, coinText } from './pouchLooks'
import { type PouchNotice, readBroadcast } from './readBroadcast'

/**
 * Used twice: the banner holds for this long, and the queue derives from it, through
 * `bannerShownMs`, how long a banner is on show. Both need the same value, or the queue would
 * reckon with another time than the banner takes.
 */
const HOLD_MS = 5000

/** Tells of pouches in all rooms. A press leads there. */
export function LuckyPouchBroadcast() {
  // The cap is infinite, so a burst of news waits in line and isn't cut to a number. The priority
  // ranks these notices in the lane that they share with other banners.
  const { current, enqueue, onDone } = useBannerLaneQueue<PouchNotice>(LANE_PRIORITY.luckyPouch, useEffectsSeen(), {
    cap: Number.POSITIVE_INFINITY,
    shownMs: () => bannerShownMs(HOLD_MS),
  })
  useSocketEvents({
    'pouch:broadcast'(news) {
      // Gives nothing for news that can't be shown; that is skipped here and doesn't take a turn
      // in the queue.
      const notice = readBroadcast(news)
      if (notice) enqueue(notice)
    },
  })
  // Another key makes React mount a new banner, so neither state nor animation of the last one
  // carries over to the next.
  return <EffectLayer>{current && <BroadcastBanner key={current.key} notice={current} onDone={onDone} />}</EffectLayer>
}

export function BroadcastBanner({ notice, onDone }: { notice: PouchNotice; onDone: () => void }) {
  const t = useText('liveRoom')
  // Positions and sizes are written for a scale of 1 and multiplied by this. The words start at
  // 104 and are 164 wide, so they end at 268, just where the bag begins: change one of the three
  // and the others have to follow.
  const { scale } = useEffectSpace()
  // In the pouch's own room `onPress` stays undefined, as there is nowhere to go.
  const here = useRoomVisit((visit) => visit.activeRoomId)
  // Read when the banner is drawn, not when the news came, so a sender who was hidden while the
  // notice waited is masked too.
  const hidden = useRoom((room) => room.hidden)
  // A `text` in the notice goes before the translated sentence, which is chosen by `tier` when the
  // text is empty. An empty name shows as a dash.
  const { roomId, sender, amount, tier, text, art } = notice
  const { name, avatar } = maskHero(sender, hidden)
  return (
    <TopBanner
      art={art}
      holdMs={HOLD_MS}
      onDone={onDone}
      onPress={roomId === here ? undefined : () => enterRoom(roomId)}
      label={t('partySquare.goToRoom')}
    >
      <BannerFace uri={avatar} name={name} size={40 * scale} left={60 * scale} top={40 * scale} />
      <View style={[styles.words, { left: 104 * scale, width: 164 * scale }]}>
        <View style={[styles.line, { height: 20 * scale, gap: 6 * scale }]}>
          <Text numberOfLines={1} allowFontScaling={false} style={[styles.name, { fontSize: 12 * scale }]}>
            {name || '—'}
          </Text>
          <Text allowFontScaling={false} style={[styles.amount, { fontSize: 12 * scale }]}>
            {coinText(amount)}
          </Text>
        </View>
        <FittingText minScale={0.75} style={[styles.text, { fontSize: 12 * scale }]}>
          {text || t(tier === 'super' ? 'pouchWorld.sentSuper' : 'pouchWorld.sent')}
        </FittingText>
      </View>
      <FrescoImage
        source={bagPicture(tier)}
        resizeMode="contain"
        style={[styles.sign, { left: 268 * scale, top: 42 * scale, width: 34 * scale, height: 34 * scale }]}
      />
    </TopBanner>
  )
}

const styles = StyleSheet.create({
  words: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { ...BANNER_TEXT_HALO, flexShrink: 1, fontFamily: fonts.sans, fontWeight: '700', color: '#FFFB0D' },
  amount: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '800', color: colors.gold },
  text: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '500', color: colors.white },
  sign: { position: 'absolute' },
})
