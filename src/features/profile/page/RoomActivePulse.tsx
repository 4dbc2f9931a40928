import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { SoundBars } from '@/ui/SoundBars'
import { colors, radius } from '@/ui/theme'

/** Somebody is in a room right now: a press leads there. */
export function RoomActivePulse({ onPress }: { onPress: () => void }) {
  const t = useText('components')
  return (
    <Pressable
      role="button"
      aria-label={t('roomShare.join')}
      onPress={onPress}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <View style={styles.ring}>
        <SoundBars height={14} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  target: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 1.5,
    borderColor: colors.primary,
    backgroundColor: colors.primaryFade,
  },
  pressed: { opacity: 0.8 },
})
