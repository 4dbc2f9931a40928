import { StyleSheet, View } from 'react-native'
import { colors, radius } from '@/ui/theme'
import { IMG_FILL } from '../ludoAssets'

/** A red cross over the die: three sixes in a row. */
export function LostTurn({ scale }: { scale: number }) {
  const bar = { width: 42 * scale, height: 6 * scale }
  return (
    <View style={[IMG_FILL, styles.shade]}>
      <View style={[styles.bar, bar, styles.falling]} />
      <View style={[styles.bar, bar, styles.rising]} />
    </View>
  )
}

const styles = StyleSheet.create({
  shade: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.r10,
    backgroundColor: 'rgba(0,0,0,0.25)',
    pointerEvents: 'none',
  },
  bar: { position: 'absolute', borderRadius: radius.pill, backgroundColor: colors.error },
  falling: { transform: [{ rotate: '45deg' }] },
  rising: { transform: [{ rotate: '-45deg' }] },
})
