import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { spacing, typography } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { tierNameTr } from '../guardianNames'
import { tierKey } from '../guardianTiers'
import { GD } from './guardianLook'

type ConfidantSeatPreviewProps = { avatar?: string | null; title?: string }

/** Silver has none. */
const levels = [6, 7, 8, 9, 10]
const SIZE = 56
/** As large around a picture as on the seats of a room. */
const EFFECT = SIZE * 1.65

/** What confidants wear on their seats, tier by tier. */
export function ConfidantSeatPreview({ avatar, title }: ConfidantSeatPreviewProps) {
  const t = useText('screens')
  return (
    <View style={styles.preview}>
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <View style={styles.row}>
        {levels.map((level) => (
          <View key={level} style={styles.item}>
            <View style={styles.seat}>
              <Avatar uri={avatar} size={SIZE} />
              <CpSlotImage slot={`confidant_seat_${tierKey(level)}`} style={styles.effect} />
            </View>
            <Text style={styles.tier}>{tierNameTr(t, level)}</Text>
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  // Their effects reach beyond the pictures.
  preview: { gap: spacing.xl, paddingTop: spacing.lg },
  title: { ...typography.h3, color: GD.sheetText },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.xl },
  item: { width: 78, alignItems: 'center', gap: spacing.lg },
  seat: { ...circle(SIZE), alignItems: 'center', justifyContent: 'center' },
  effect: { position: 'absolute', width: EFFECT, height: EFFECT, pointerEvents: 'none' },
  tier: { ...typography.sm, color: GD.sheetTextSoft },
})
