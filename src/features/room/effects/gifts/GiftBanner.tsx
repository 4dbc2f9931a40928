/*
 * Draws one banner for a gift: the giver's picture and name, a sentence that names the recipient
 * and the count, and the gift's picture if it has one. Positions and letter sizes are multiplied
 * by the scale of the effect space, so all parts keep their places on the banner. The recipient's
 * name is cut before it goes into the sentence, by what the translated words leave free.
 * `TopBanner` carries the frame and calls `onDone`, and a press leads to another room just when
 * the item has a `roomId`.
 */
import type { GiftBanner as Look } from '@protocol/gifts'
import { StyleSheet, Text, View } from 'react-native'
import { enterRoom } from '@/features/visit/roomVisit'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts } from '@/ui/theme'
import { BannerFace } from '../BannerFace'
import { useEffectSpace } from '../EffectLayer'
import { BANNER_TEXT_HALO, TopBanner } from '../TopBanner'
import { useShownNames } from '../useShownNames'
import { giftBannerLook } from './giftBannerLook'
import type { TrayMessage } from './giftShow'

export type GiftBannerItem = TrayMessage & {
  banner: Look | null
  /** Where it was given, when that isn't here. */
  roomId: string | null
}

/** Tells the whole room who has given a gift, or all rooms. */
export function GiftBanner({ item, onDone }: { item: GiftBannerItem; onDone(): void }) {
  const { scale } = useEffectSpace()
  const t = useText('liveRoom')
  const { senderName, senderAvatar, recipientName } = useShownNames(item)
  const { roomId, giftImageUrl, count } = item
  // The sentence is measured with its count but without a name. If it takes 15 letters, the name
  // may have 31 - 15 = 16. If it takes 25, only 6 would be left, and the lower limit raises that
  // to 10.
  const nameLength = Math.max(SHORTEST_NAME, LINE_LENGTH - t('giftWorld.sent', { name: '', count }).length)
  // An element and not a string, so that the name keeps its own colour within the sentence. The
  // cut comes before `isolate`, which therefore works on the shortened name.
  const name = (
    <Text key="name" style={styles.name}>
      {isolate(shorten(recipientName, nameLength))}
    </Text>
  )
  return (
    <TopBanner
      {...giftBannerLook(item.banner)}
      onDone={onDone}
      onPress={roomId ? () => enterRoom(roomId) : undefined}
      label={t('partySquare.goToRoom')}
    >
      <BannerFace uri={senderAvatar} name={senderName} size={40 * scale} left={49 * scale} top={40 * scale} />
      <View style={[styles.words, { left: 93 * scale, width: 152 * scale, paddingLeft: 3 * scale }]}>
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          style={[styles.sender, { fontSize: 12 * scale, lineHeight: 20 * scale }]}
        >
          {senderName}
        </Text>
        <FittingText minScale={0.75} style={[styles.message, { fontSize: 12 * scale }]}>
          {t.parts('giftWorld.sent', { name, count })}
        </FittingText>
      </View>
      {giftImageUrl !== '' && (
        <FrescoImage
          source={giftImageUrl}
          resizeMode="contain"
          style={[styles.gift, { left: 245 * scale, top: 30 * scale, width: 60 * scale, height: 60 * scale }]}
        />
      )}
    </TopBanner>
  )
}

/** So many small letters have place. */
const LINE_LENGTH = 31
const SHORTEST_NAME = 10

/** A long name makes way for what was given. */
function shorten(name: string, length: number): string {
  // Spreading splits by code points, so a cut can't halve a surrogate pair as `slice` on the
  // string could.
  const letters = [...name]
  // The ellipsis counts as a letter: with a length of 10, a name of 12 becomes 9 letters and "…",
  // while one of exactly 10 stays whole.
  return letters.length > length ? `${letters.slice(0, length - 1).join('')}…` : name
}

const GOLD = '#FFFB0D'

const styles = StyleSheet.create({
  words: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  sender: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '700', textAlign: 'left', color: GOLD },
  message: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '500', color: colors.white },
  name: { color: GOLD },
  gift: { position: 'absolute' },
})
