import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { palette } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import type { NetMode } from './netMode'

const green = '#40c057'

const looks: Record<NetMode, { lit: number; color: string; blinkMs?: number }> = {
  excellent: { lit: 4, color: green },
  good: { lit: 3, color: green },
  poor: { lit: 2, color: '#fab005', blinkMs: 500 },
  connecting: { lit: 0, color: '#8a8fa8' },
  reconnecting: { lit: 1, color: '#fa5252', blinkMs: 300 },
}

const heights = [4, 7, 10, 13]

/** Four bars that show how well the room reaches somebody. */
export function NetSignalBadge({ mode }: { mode: NetMode }) {
  const t = useText('liveRoom')
  const loop = useLoop()
  const { lit, color, blinkMs } = looks[mode]
  return (
    <View accessible role="img" aria-label={t(`signal.${mode}`)} style={styles.badge}>
      {heights.map((height, index) => (
        <Animated.View
          key={height}
          style={[
            styles.bar,
            { height },
            index < lit && { backgroundColor: color },
            index < lit && blinkMs !== undefined && loop(blink, 2 * blinkMs),
          ]}
        />
      ))}
    </View>
  )
}

const blink = { from: { opacity: 1 }, '50%': { opacity: 0.25 }, to: { opacity: 1 } }

const styles = StyleSheet.create({
  badge: {
    height: 20,
    borderRadius: 10,
    paddingHorizontal: 7,
    paddingBottom: 3,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 2,
    backgroundColor: palette.overlay.medium,
  },
  bar: { width: 3, borderRadius: 1.5, backgroundColor: 'rgba(255,255,255,0.22)' },
})
