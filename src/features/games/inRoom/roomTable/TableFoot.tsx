import type { Ludo106RoomTable } from '@protocol/ludo'
import { StyleSheet, Text, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { PictureButton } from '@/ui/pictures/PictureButton'
import { colors, spacing, typography } from '@/ui/theme'
import { l106r } from '../../ludo/l106'
import { IMG } from '../../ludo/ludoAssets'
import { ludoColors } from '../../ludo/ludoColors'
import type { Wish } from './useLudoTable'

type TableFootProps = { table: Ludo106RoomTable; busy: string | null; canManage: boolean; wish: Wish }

/** Always in sight: how the game begins, or for what people wait. */
export function TableFoot({ table, busy, canManage, wish }: TableFootProps) {
  const { seats, status } = table
  const t = useText('screens')
  const isSeated = useRoom(({ me }) => seats.some((seat) => seat?.uid === me.id))
  const isEnough = seats.filter(Boolean).length >= 2
  if (!canManage) {
    return (
      <View style={styles.foot}>
        <Text style={styles.news}>{t(isSeated ? 'ludo106.room.waitHost' : 'ludo106.room.tapToSit')}</Text>
      </View>
    )
  }
  return (
    <View style={styles.foot}>
      <View style={styles.start}>
        <PictureButton
          picture={IMG.btnYellowLong}
          ratio={4.8}
          label={t('ludo106.room.start')}
          color={ludoColors.dark}
          isBusy={busy === 'start'}
          isDisabled={status !== 'open' || busy !== null || !isEnough}
          onPress={() => wish('start', l106r.start)}
        />
      </View>
      {!isEnough && <Text style={styles.hint}>{t('ludo106.room.needTwo')}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  foot: { alignItems: 'center', gap: spacing.xs, padding: spacing.sm },
  start: { width: '70%', maxWidth: 260 },
  news: {
    ...typography.bodySm,
    fontWeight: typography.weight.bold,
    color: ludoColors.gold,
    textAlign: 'center',
  },
  hint: { ...typography.caption, color: colors.text, textAlign: 'center' },
})
