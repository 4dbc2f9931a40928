import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormSection } from '@/ui/FormSection'
import { Media } from '@/ui/Media'
import { MediaMark } from '@/ui/MediaMark'
import { RemoveButton } from '@/ui/RemoveButton'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { cancelUpload, removeVideo, useNewPost } from './newPost'

/** The chosen video, and how far its upload is. */
export function PickedVideo() {
  const t = useText('screens')
  const video = useNewPost((post) => post.video)
  const state = useNewPost((post) => post.state)
  if (!video) return null
  const seconds = Math.round((video.duration ?? 0) / 1000)

  return (
    <FormSection title={t('createPost.videoLabel')}>
      <View style={styles.box}>
        <Media uri={video.uri} type={video.type} play={false} muted style={styles.still} />
        <MediaMark icon="videocam" text={seconds > 0 ? `${seconds}s` : ''} style={styles.length} />
        {state === 'written' && <RemoveButton onPress={removeVideo} />}
      </View>
      {state === 'sending' && <Upload />}
    </FormSection>
  )
}

function Upload() {
  const t = useText('screens')
  const percent = useNewPost((post) => post.percent)
  return (
    <View style={styles.upload}>
      <View style={styles.progress}>
        <View role="progressbar" aria-valuemin={0} aria-valuenow={percent} aria-valuemax={100} style={styles.track}>
          <View style={[styles.fill, { width: `${percent}%` }]} />
        </View>
        <Text style={styles.percent}>{t('createPost.uploading', { pct: percent })}</Text>
      </View>
      <Button kind="quiet" label={t('createPost.cancelUpload')} onPress={cancelUpload} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { alignSelf: 'flex-start' },
  still: { width: 140, height: 200, borderRadius: radius.md, backgroundColor: colors.black },
  length: { bottom: spacing.sm, left: spacing.sm },
  upload: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  progress: { flex: 1, gap: spacing.s6 },
  track: { height: 6, borderRadius: radius.pill, overflow: 'hidden', backgroundColor: palette.glass.base },
  fill: { height: '100%', borderRadius: radius.pill, backgroundColor: colors.primary },
  percent: { ...typography.caption, color: colors.textSecondary },
})
