import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button, type ButtonProps } from '@/ui/Button'
import { spacing } from '@/ui/theme'

type SheetButtonsProps = Pick<ButtonProps, 'label' | 'price' | 'busy' | 'disabled' | 'onPress'> & {
  onCancel: () => void
}

/** At the foot of a sheet: out of it, or on. */
export function SheetButtons({ onCancel, busy, ...main }: SheetButtonsProps) {
  const t = useText('screens')
  return (
    <View style={styles.row}>
      <View style={styles.out}>
        <Button kind="quiet" label={t('specialId.cancel')} disabled={busy} onPress={onCancel} />
      </View>
      <View style={styles.on}>
        <Button busy={busy} {...main} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  // The price needs more room than the way out.
  out: { flexGrow: 1 },
  on: { flexGrow: 1, flexShrink: 1 },
})
