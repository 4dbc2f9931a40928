import { Pressable, StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { shieldPresses } from '@/ui/sheets/pressShield'

/** Small to the eye, and as large as a finger. It doesn't ask. */
export function CancelBattleButton({ onPress }: { onPress: () => void }) {
  const t = useText('common')
  // A double tap would call off what is gone by then, and be refused.
  const cancel = () => {
    shieldPresses()
    onPress()
  }
  return (
    <Pressable
      role="button"
      aria-label={t('buttons.cancel')}
      onPress={cancel}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <MaterialIcon name="close-circle" size={16} color="rgba(255,255,255,0.3)" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  target: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})
