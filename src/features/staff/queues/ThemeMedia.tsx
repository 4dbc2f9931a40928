import { useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useOnScreen } from '@/ui/lists/useOnScreen'
import { Media } from '@/ui/pictures/Media'
import { colors, radius } from '@/ui/theme'

type ThemeMediaProps = {
  url: string
  play?: boolean
  style: StyleProp<ViewStyle>
  onError: () => void
}

/** The picture or the silent film of a background, while it is on the screen. */
export function ThemeMedia({ url, play, style, onError }: ThemeMediaProps) {
  const box = useRef<View>(null)
  const isOnScreen = useOnScreen(box)
  return (
    <View ref={box} style={[styles.box, style]}>
      {isOnScreen && <Media uri={url} muted loop play={play} onError={onError} style={StyleSheet.absoluteFill} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: radius.sm, overflow: 'hidden', backgroundColor: colors.surfaceHigh },
})
