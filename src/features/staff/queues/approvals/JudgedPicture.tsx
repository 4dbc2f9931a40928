import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'
import { useShowing } from './Showing'

type JudgedPictureProps = {
  url: string | undefined
  /** Those it stands among: all can be swiped through. */
  among?: readonly string[]
  label: string
  style: StyleProp<ViewStyle>
}

/** A press shows it as large as the screen. */
export function JudgedPicture({ url, among, label, style }: JudgedPictureProps) {
  const { view } = useShowing()
  const box = [styles.box, style]
  if (!url) return <View style={box} />
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => (among ? view(among, among.indexOf(url)) : view([url]))}
      style={({ pressed }) => [box, pressed && styles.pressed]}
    >
      <FrescoImage
        source={url}
        instead={<Text style={styles.broken}>Burada açılmıyor</Text>}
        style={StyleSheet.absoluteFill}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.surfaceHigh,
  },
  pressed: { opacity: 0.7 },
  broken: { ...typography.sm, padding: spacing.sm, textAlign: 'center', color: colors.warning },
})
