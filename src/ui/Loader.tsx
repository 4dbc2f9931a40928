import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { OverlaySheet } from './OverlaySheet'
import { palette, radius } from './theme'

/** A spinner that blocks the whole app, the back action included. Comes and goes without a fade. */
export function Loader({ visible }: { visible: boolean }) {
  const t = useText('common')
  if (!visible) return null

  return (
    <OverlaySheet visible animationType="fade">
      <View style={styles.dim}>
        <View style={styles.box}>
          <ActivityIndicator size="large" color={palette.cyan.base} accessibilityLabel={t('status.loading')} />
        </View>
      </View>
    </OverlaySheet>
  )
}

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(2, 6, 10, 0.65)' },
  box: {
    padding: 28,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: palette.cyan.edge,
    backgroundColor: palette.bg800,
  },
})
