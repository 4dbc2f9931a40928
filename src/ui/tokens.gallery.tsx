import { StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { Example } from './Example'
import { GradientBox } from './GradientBox'
import { colors, gradients, radius, shadows, spacing, typography } from './theme'

const { weight: _, ...texts } = typography

export function Gallery() {
  return (
    <>
      <Example name="colors" row>
        {Object.entries(colors).map(([name, backgroundColor]) => (
          <Swatch key={name} name={name} style={{ backgroundColor }} />
        ))}
      </Example>
      <Example name="gradients" row>
        {Object.entries(gradients).map(([name, pair]) => (
          <View key={name} style={styles.token}>
            <GradientBox colors={pair} style={styles.box} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </Example>
      <Example name="typography">
        {Object.entries(texts).map(([name, style]) => (
          <Text key={name} style={[style, styles.text]}>
            {name}: Işığa doğru 0123
          </Text>
        ))}
      </Example>
      <Example name="shadows" row>
        {Object.entries(shadows).map(([name, shadow]) => (
          <Swatch key={name} name={name} style={[shadow, styles.raised]} />
        ))}
      </Example>
      <Example name="radius" row>
        {Object.entries(radius).map(([name, borderRadius]) => (
          <Swatch key={name} name={name} style={[styles.raised, { borderRadius }]} />
        ))}
      </Example>
      <Example name="spacing">
        {Object.entries(spacing).map(([name, width]) => (
          <View key={name} style={styles.space}>
            <View style={[styles.bar, { width }]} />
            <Text style={styles.name}>{`${name} ${width}`}</Text>
          </View>
        ))}
      </Example>
    </>
  )
}

function Swatch({ name, style }: { name: string; style: ViewStyle | ViewStyle[] }) {
  return (
    <View style={styles.token}>
      <View style={[styles.box, style]} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  token: { width: 72, gap: spacing.xs },
  box: { height: 44, borderRadius: radius.sm, borderWidth: 1, borderColor: colors.borderLight },
  raised: { backgroundColor: colors.surfaceHigh },
  name: { ...typography.xs, color: colors.textSecondary },
  text: { color: colors.text },
  space: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  bar: { height: 8, borderRadius: 2, backgroundColor: colors.primary },
})
