import { useRef } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { useInView } from '@/ui/lists/useInView'
import { colors, spacing, typography } from '@/ui/theme'
import { ThemeMedia } from './ThemeMedia'

type ThemeImageProps = {
  theme: { _id: string; imageUrl?: string | null }
  style: StyleProp<ViewStyle>
}

/** A theme in a grid. It moves while it is on the screen. */
export function ThemeImage({ theme: { _id, imageUrl }, style }: ThemeImageProps) {
  const box = useRef<View>(null)
  const isInView = useInView(_id, box)
  return (
    <View ref={box} style={[styles.box, style]}>
      <ThemeMedia uri={imageUrl} isPlaying={isInView} place={styles.tall} failure={<Failure />} />
    </View>
  )
}

function Failure() {
  const t = useText('screens')
  return (
    <View style={styles.failure}>
      <Icon name="image-outline" size={24} color={colors.textMuted} />
      <Text style={styles.words}>{t('mall.pictureFailed')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: colors.surfaceHigh },
  // Rooms are tall, and what there is to see stands in their upper half.
  tall: { position: 'absolute', top: '-15%', width: '100%', aspectRatio: 9 / 16 },
  failure: { alignItems: 'center', gap: spacing.xs },
  words: { ...typography.sm, color: colors.textMuted },
})
