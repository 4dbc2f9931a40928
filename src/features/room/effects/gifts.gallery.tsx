import type { GiftBanner as Look } from '@protocol/gifts'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { Gallery as Combos } from '@/features/gifts/combo.gallery'
import { Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { Gallery as Bursts } from './burst.gallery'
import { EffectLayer } from './EffectLayer'
import { GiftBanner, type GiftBannerItem } from './GiftBanner'
import { Gallery as Rows } from './tray.gallery'

const art = (path: string) => `${BASE_URL}/art/${path}.webp`

const given = (
  senderName: string,
  recipientName: string,
  level: Look['level'],
  more: Partial<GiftBannerItem> = {},
) => ({
  ...{ id: '', senderId: `gallery-${senderName}`, senderName, recipientName },
  senderAvatar: art(`avatar/${senderName.split(' ')[0]}`),
  ...{ giftId: '', giftImageUrl: art('emoji/1f451'), count: 1, recipientCount: 1, coin: 0, isMine: false, targets: [] },
  banner: { level },
  roomId: null,
  ...more,
})

const banners: [name: string, item: GiftBannerItem][] = [
  ['Level 1', given('Can', 'Ayşe', 1, { giftImageUrl: art('emoji/1f339'), count: 7 })],
  ['Level 2', given('Zeynep', '3 Users', 2, { giftImageUrl: art('emoji/1f984'), count: 77 })],
  ['Level 3', given('Bartholomäus-Maximilian von und zu', 'Maria Magdalena Benedetta', 3, { count: 777 })],
  ['Level 4', given('عبدالرحمن الفارسي', 'سلمى', 4, { giftImageUrl: art('emoji/1f409'), count: 17 })],
  ['No pictures, no level', given('Nobody', 'User', 'x', { senderAvatar: '', giftImageUrl: '' })],
]

/** All that a room shows when somebody gives something, but for the films. */
export function Gallery() {
  return (
    <View style={styles.columns}>
      <View style={styles.column}>
        {banners.map(([name, item]) => (
          <Example key={name} name={name}>
            <View style={styles.banner}>
              <EffectLayer>
                <Again item={item} />
              </EffectLayer>
            </View>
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

/** Comes back whenever it has gone. */
function Again({ item }: { item: GiftBannerItem }) {
  const [round, setRound] = useState(0)
  return <GiftBanner key={round} item={item} onDone={() => setRound(round + 1)} />
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xxl },
  column: { flexGrow: 1, flexBasis: 328 },
  banner: { height: 130, marginHorizontal: -spacing.lg },
})
