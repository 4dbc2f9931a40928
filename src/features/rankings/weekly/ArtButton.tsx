import { Pressable, StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, typography } from '@/ui/theme'
import { WS_ART, WS_BTN_PLATE } from './starArt'
import { useStarSizes } from './useStarSizes'

const plates = {
  on: { ...WS_ART.btnOn, ...WS_BTN_PLATE.on },
  off: { ...WS_ART.btnOff, ...WS_BTN_PLATE.off },
}

type ArtButtonProps = { label: string; on: boolean; width: number; onPress: () => void }

/** A label on a drawn plate. */
export function ArtButton({ label, on, width, onPress }: ArtButtonProps) {
  const { art, ratio, cy, h } = plates[on ? 'on' : 'off']
  const height = width / ratio
  const line = h * height
  return (
    <Pressable
      role="tab"
      aria-label={label}
      aria-selected={on}
      onPress={onPress}
      style={({ pressed }) => [{ width, height }, pressed && styles.pressed]}
    >
      <FrescoImage source={bundledAssetUri(art)} resizeMode="contain" style={StyleSheet.absoluteFill} />
      <FittingText
        minScale={0.5}
        style={[styles.label, { top: cy * height - line / 2, height: line, lineHeight: line, fontSize: 0.68 * line }]}
      >
        {label}
      </FittingText>
    </Pressable>
  )
}

type ButtonPairProps<Key extends string> = {
  items: readonly { key: Key; label: string }[]
  value: string
  onChange: (key: Key) => void
  width?: number
}

/** Two plates, of which the chosen one is larger. Their labels stand on one line. */
export function ButtonPair<Key extends string>({ items, value, onChange, width }: ButtonPairProps<Key>) {
  const { content } = useStarSizes()
  const slot = width ?? 0.42 * content
  const height = slot / plates.on.ratio
  const offWidth = 0.9 * slot
  const offTop = plates.on.cy * height - (plates.off.cy * offWidth) / plates.off.ratio
  return (
    <View role="tablist" style={styles.pair}>
      {items.map(({ key, label }) => {
        const on = key === value
        return (
          <View key={key} style={[styles.slot, { width: slot, height, paddingTop: on ? 0 : offTop }]}>
            <ArtButton label={label} on={on} width={on ? slot : offWidth} onPress={() => onChange(key)} />
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.75 },
  label: {
    position: 'absolute',
    left: '15%',
    right: '15%',
    fontFamily: typography.md.fontFamily,
    fontWeight: typography.weight.bold,
    textAlign: 'center',
    color: colors.white,
    textShadowColor: palette.overlay.strong,
    textShadowRadius: 4,
    textShadowOffset: { width: 0, height: 1 },
  },
  pair: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  slot: { alignItems: 'center' },
})
