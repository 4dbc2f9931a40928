/*
 * Turns launch news from the socket into banners at the top of the screen, with one current at a
 * time. A notice is checked, given an avatar and its art, noted as the newest of its room and then
 * put in the lane queue. The queue hands back the current item, and the banner tells it through
 * onDone when it has finished. An item that a later one from the same room has replaced counts as
 * over.
 */
import type { RocketWorldNotice } from '@protocol/rocket'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { textIn } from '@/core/records'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { enterRoom, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { customArt } from '@/ui/pictures/customArt'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts } from '@/ui/theme'
import { BannerFace } from '../../effects/BannerFace'
import { EffectLayer, useEffectSpace } from '../../effects/EffectLayer'
import { BANNER_TEXT_HALO, bannerShownMs, TopBanner } from '../../effects/TopBanner'
import { LANE_PRIORITY } from '../../effects/topBannerLane'
import { useBannerLaneQueue } from '../../effects/useBannerLaneQueue'
import { useEffectsSeen } from '../../effects/useEffectsSeen'
import { type RocketNotice, readNotice } from './readNotice'

type BannerItem = RocketNotice & { launcherAvatar: string | null; art: string }

/**
 * Goes both to the queue, for its reckoning of the time shown, and to the banner itself. The two
 * must agree, hence one constant.
 */
const HOLD_MS = 3000

/** Tells of rockets that take off in all rooms. A press leads there. */
export function RocketWorldBanner() {
  /** By room. One dear gift launches several rockets, and their banners would hold back that of the gift. */
  const [newest] = useState(() => new Map<string, BannerItem>())
  // No cap on the number that wait: older news of the same room is dropped through isOver instead.
  const { current, enqueue, onDone } = useBannerLaneQueue<BannerItem>(LANE_PRIORITY.rocketWorld, useEffectsSeen(), {
    cap: Number.POSITIVE_INFINITY,
    shownMs: () => bannerShownMs(HOLD_MS),
    // Compares by identity, so even news with the same content replaces what came before it. Of
    // three launches in one room only the third is not over.
    isOver: (item) => newest.get(item.roomId) !== item,
  })
  useSocketEvents({
    'room:rocket_world'(news) {
      const notice = readNotice(news)
      // News without a room has nowhere to lead, and the server decides with showBanner whether
      // the rest is shown.
      if (!notice || !news.showBanner) return
      const item = { ...notice, launcherAvatar: textIn(news, 'launcherAvatar') ?? null, art: artOf(news.banner) }
      // Must come before enqueue: until the map holds this very object, isOver would call the new
      // item over.
      newest.set(notice.roomId, item)
      enqueue(item)
    },
  })
  return <EffectLayer>{current && <Banner key={current.key} item={current} onDone={onDone} />}</EffectLayer>
}

/**
 * Art sent with the news wins. Otherwise a bundled picture serves, and any style but 'treasure',
 * even a missing one, gets that of the rocket.
 */
const artOf = (banner: RocketWorldNotice['banner']): string =>
  customArt(banner) ??
  bundledAssetUri(`assets/room-fx/rocket/world_${banner?.style === 'treasure' ? 'treasure' : 'rocket'}.webp`)

function Banner({ item, onDone }: { item: BannerItem; onDone: () => void }) {
  const t = useText('liveRoom')
  const space = useEffectSpace()
  const here = useRoomVisit((visit) => visit.activeRoomId)
  const hidden = useRoom((room) => room.hidden)
  const { roomId, level, launcherName, launcherAvatar, hostName, art } = item
  // Names go through the masking with the list of hidden people from the current room. A missing
  // name goes in as '', and one that comes out empty is drawn as '—'.
  const launcher = maskHero({ name: launcherName ?? '', avatar: launcherAvatar }, hidden)
  const host = maskHero({ name: hostName ?? '' }, hidden)
  const width = Math.min(space.width - 24, 360)
  // The art is three times as wide as high, and what lies on it is placed in shares of these two
  // numbers. At 360 by 120 the face is 40.8 wide and starts at 54, so it ends at 94.8; the words
  // start at 54 + 50.4 = 104.4.
  const height = width / 3
  const strong = (key: string, text: string) => (
    <Text key={key} style={styles.strong}>
      {isolate(text, t('rocket.world'))}
    </Text>
  )
  return (
    <TopBanner
      art={art}
      width={width}
      holdMs={HOLD_MS}
      onDone={onDone}
      onPress={roomId === here ? undefined : () => enterRoom(roomId)}
      label={t('partySquare.goToRoom')}
    >
      <BannerFace
        uri={launcher.avatar}
        name={launcher.name}
        size={0.34 * height}
        left={0.15 * width}
        top={0.33 * height}
        sign="🚀"
        ring={{ color: GOLD, width: 1.5 }}
      />
      <View
        style={[
          styles.words,
          { left: 0.15 * width + 0.42 * height, right: 0.15 * width, top: 0.31 * height, height: 0.38 * height },
        ]}
      >
        <FittingText minScale={0.6} lines={2} style={[styles.text, { fontSize: 0.12 * height }]}>
          <Text>
            {t.parts('rocket.world', {
              launcher: strong('launcher', launcher.name || '—'),
              host: strong('host', host.name || '—'),
              level: strong('level', `${level}`),
            })}
          </Text>
        </FittingText>
      </View>
    </TopBanner>
  )
}

const GOLD = '#FFE08A'

const styles = StyleSheet.create({
  words: { position: 'absolute', justifyContent: 'center' },
  text: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '600', color: colors.white },
  strong: { fontWeight: '800', color: GOLD },
})
