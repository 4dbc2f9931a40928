import type { ReactNode, Ref } from 'react'
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { Gradient } from './Gradient'
import type { GradientProps } from './Gradient.types'

export type GradientBoxProps = ViewProps & Omit<GradientProps, 'style'> & { ref?: Ref<View>; children?: ReactNode }

/** A box filled by a linear gradient. */
export function GradientBox({ colors, start, end, locations, style, children, ...view }: GradientBoxProps) {
  return (
    <View {...view} style={style}>
      <Gradient
        colors={colors}
        start={start}
        end={end}
        locations={locations}
        style={[StyleSheet.absoluteFill, styles.untouchable, cornersOf(StyleSheet.flatten(style))]}
      />
      {children}
    </View>
  )
}

/** The gradient is rounded by itself: clipping the whole box would cut off its shadow and whatever sticks out. */
function cornersOf(style: ViewStyle = {}): ViewStyle {
  const { borderRadius, borderTopLeftRadius, borderTopRightRadius, borderBottomLeftRadius, borderBottomRightRadius } =
    style
  return { borderRadius, borderTopLeftRadius, borderTopRightRadius, borderBottomLeftRadius, borderBottomRightRadius }
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
})
