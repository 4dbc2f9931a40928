import type { Ludo106PrankItem } from '@protocol/ludo'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { useText } from '@/i18n/useText'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { GradientBox } from '@/ui/GradientBox'
import { colors, fonts } from '@/ui/theme'
import { ludoColors } from '../ludoColors'
import { Backdrop } from '../overlays/Backdrop'
import type { Place } from './avatarPlaces'
import { PrankTile } from './PrankTile'
import { prankCardPlace } from './prankCardPlace'

type PrankCardProps = {
  name: string
  /** The picture of who it is about, on a table of this size. */
  anchor: Place
  width: number
  height: number
  scale: number
  items: readonly Ludo106PrankItem[]
  onThrow: (item: Ludo106PrankItem, count: 1 | 10) => void
  onProfile?: () => void
  onClose: () => void
}

/** What can be thrown at somebody, beside their picture: each thing once, and below that ten times. */
export function PrankCard({ name, items, onThrow, onProfile, onClose, ...table }: PrankCardProps) {
  const t = useText('screens')
  const { s, cell, isBelow, card, pointerLeft } = prankCardPlace({ ...table, hasItems: items.length > 0 })
  const focus = useTakesFocus()
  const title = localizeHiddenName(name)
  const edge = isBelow ? { top: -7 * s, backgroundColor: SKY[0] } : { bottom: -7 * s, backgroundColor: SKY[1] }
  const offered = items.slice(0, 5)
  return (
    <Backdrop onPress={onClose} isOnlyWayOut isClear>
      <GradientBox
        {...focus}
        colors={SKY}
        role="dialog"
        aria-modal
        aria-label={title}
        style={[styles.card, card, { padding: 12 * s, borderRadius: 14 * s }]}
      >
        <View style={[styles.pointer, edge, { left: pointerLeft, width: 14 * s, height: 14 * s }]} />
        <View style={[styles.head, { height: 34 * s, gap: 8 * s }]}>
          <Text allowFontScaling={false} numberOfLines={1} style={[styles.name, { fontSize: 17 * s }]}>
            {title}
          </Text>
          {onProfile && (
            <Pressable
              role="button"
              hitSlop={8}
              onPress={onProfile}
              style={[styles.pill, { height: 24 * s, paddingHorizontal: 11 * s, borderRadius: 12 * s }]}
            >
              <Text allowFontScaling={false} numberOfLines={1} style={[styles.pillText, { fontSize: 11.5 * s }]}>
                {t('ludo106.prank.viewProfile')}
              </Text>
            </Pressable>
          )}
        </View>
        {items.length > 0 &&
          counts.map((count) => (
            <View key={count} style={[styles.row, count === 10 && { marginTop: 6 * s }]}>
              {offered.map((item) => (
                <PrankTile
                  key={item.id}
                  item={item}
                  count={count}
                  size={cell}
                  s={s}
                  onPress={() => onThrow(item, count)}
                />
              ))}
            </View>
          ))}
      </GradientBox>
    </Backdrop>
  )
}

const counts = [1, 10] as const
/** From top to bottom. */
const SKY = ['#e6f6ff', '#b4dcff'] as const

const styles = StyleSheet.create({
  card: { position: 'absolute', boxShadow: '0 8px 24px rgba(0,8,60,0.55)' },
  pointer: { position: 'absolute', borderRadius: 2, transform: [{ rotate: '45deg' }], pointerEvents: 'none' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flexShrink: 1, fontFamily: fonts.sans, fontWeight: '800', color: ludoColors.night },
  pill: { justifyContent: 'center', backgroundColor: '#2f7de8' },
  pillText: { fontFamily: fonts.sans, fontWeight: '700', color: colors.white },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
})
