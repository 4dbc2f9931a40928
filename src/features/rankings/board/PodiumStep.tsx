import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { lighten, withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import type { Place } from '@/ui/lists/Podium'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { radius } from '@/ui/theme'

const steps = {
  1: { height: 134, color: '#ffd54a' },
  2: { height: 104, color: '#cfd8dc' },
  3: { height: 88, color: '#d8915a' },
} as const satisfies Record<Place, { height: number; color: string }>

/** What somebody stands on. Its light rises behind them. */
export function PodiumStep({ place, isLit }: { place: Place; isLit: boolean }) {
  const { color, height } = steps[place]
  return (
    <View style={{ height }}>
      {isLit && (
        <FrescoImage
          source={bundledAssetUri(`assets/images/rankings/light_${place}.webp`)}
          resizeMode="stretch"
          style={[styles.light, { bottom: height - EDGE / 2 }]}
        />
      )}
      <GradientBox
        colors={[withAlpha(color, 0.32), withAlpha(color, 0.07)]}
        style={[styles.front, { borderColor: withAlpha(color, 0.5) }]}
      >
        <FrescoImage
          source={bundledAssetUri(`assets/images/rankings/number_${place}.webp`)}
          resizeMode="contain"
          style={styles.number}
        />
      </GradientBox>
      <GradientBox
        colors={[lighten(color, 0.75), color, withAlpha(color, 0.5)]}
        style={[styles.edge, { boxShadow: `0 0 12px ${withAlpha(color, 0.8)}` }]}
      />
    </View>
  )
}

/** Thickness of the bright plate on top. */
const EDGE = 7

const styles = StyleSheet.create({
  light: { position: 'absolute', left: -22, right: -22, height: 230 },
  front: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 14,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderTopLeftRadius: radius.sm,
    borderTopRightRadius: radius.sm,
  },
  number: { width: 52, height: 52 },
  edge: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: EDGE,
    borderRadius: 3,
    borderTopLeftRadius: radius.sm,
    borderTopRightRadius: radius.sm,
  },
})
