/*
 * Lays out samples of the banners, tray rows, bursts and combos side by side in wrapping columns.
 * The banners are built here from fixed data, while the other samples come from galleries of their
 * own.
 */
import type { GiftBanner as Look } from '@protocol/gifts'
import { StyleSheet, View } from 'react-native'
import { Gallery as Combos } from '@/features/gifts/combo.gallery'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { Again } from '../Again'
import { Gallery as Bursts } from './burst.gallery'
import { GiftBanner, type GiftBannerItem } from './GiftBanner'
import { Gallery as Rows } from './tray.gallery'

const still = (path: string) => art(`${path}.webp`)

/**
 * Later spreads win, so `more` can replace any default, also the avatar, which is otherwise looked
 * up by the first word of the sender's name.
 */
const given = (
  senderName: string,
  recipientName: string,
  level: Look['level'],
  more: Partial<GiftBannerItem> = {},
) => ({
  ...{ id: '', senderId: `gallery-${senderName}`, senderName, recipientName },
  senderAvatar: still(`avatar/${senderName.split(' ')[0]}`),
  ...{
    giftId: '',
    giftImageUrl: still('emoji/1f451'),
    count: 1,
    recipientCount: 1,
    coin: 0,
    isMine: false,
    targets: [],
  },
  banner: { level },
  roomId: null,
  ...more,
})

/**
 * Besides the four levels, these try long names, right-to-left names and empty pictures.
 * giftBannerLook reads the level 'x' as 1.
 */
const banners: [name: string, item: GiftBannerItem][] = [
  ['Level 1', given('Can', 'Ayşe', 1, { giftImageUrl: still('emoji/1f339'), count: 7 })],
  ['Level 2', given('Zeynep', '3 Users', 2, { giftImageUrl: still('emoji/1f984'), count: 77 })],
  ['Level 3', given('Bartholomäus-Maximilian von und zu', 'Maria Magdalena Benedetta', 3, { count: 777 })],
  ['Level 4', given('عبدالرحمن الفارسي', 'سلمى', 4, { giftImageUrl: still('emoji/1f409'), count: 17 })],
  ['No pictures, no level', given('Nobody', 'User', 'x', { senderAvatar: '', giftImageUrl: '' })],
]

/** All that a room shows when somebody gives something, but for the films. */
export function Gallery() {
  // Again hands each banner the onDone it needs as a callback.
  return (
    <View style={styles.columns}>
      <View style={styles.column}>
        {banners.map(([name, item]) => (
          <Example key={name} name={name}>
            <Again>{(onDone) => <GiftBanner item={item} onDone={onDone} />}</Again>
          </Example>
        ))}
      </View>
      <View style={styles.column}>
        <Rows />
      </View>
      <View style={styles.column}>
        <Bursts />
        <Combos />
      </View>
    </View>
  )
}

/**
 * Columns start at 328 points, share what width is left and wrap when they no longer fit.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xxl },
  column: { flexGrow: 1, flexBasis: 328 },
})
