import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { StageButton } from './StageButton'
import { retryVideo } from './videoErrors'

/** Over a video that can't be played. `code` is the site's own. */
export function VideoErrorNote({ code }: { code: number }) {
  const t = useText('liveRoom')
  return (
    <View role="alert" style={styles.note}>
      <Icon name="alert-circle-outline" size={32} color={colors.error} />
      <Text style={styles.text}>
        {t('video.embedError')}
        {'  '}({code})
      </Text>
      <StageButton icon="refresh" label={t('video.retry')} onPress={retryVideo} />
    </View>
  )
}

const styles = StyleSheet.create({
  note: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.xxl,
    backgroundColor: palette.overlay.dimmer,
    pointerEvents: 'box-none',
  },
  // A touch there shows the controls, as elsewhere on the video.
  text: { ...typography.body, textAlign: 'center', color: colors.text, pointerEvents: 'none' },
})
