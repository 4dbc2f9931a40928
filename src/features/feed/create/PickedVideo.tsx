import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormSection } from '@/ui/forms/FormSection'
import { ProgressBar } from '@/ui/ProgressBar'
import { Media } from '@/ui/pictures/Media'
import { MediaMark } from '@/ui/pictures/MediaMark'
import { RemoveButton } from '@/ui/RemoveButton'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { canCancel, cancelUpload, removeVideo, useNewPost } from './newPost'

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
  const isOpen = useNewPost(canCancel)
  const text = t('createPost.uploading', { pct: percent })
  return (
    <View style={styles.upload}>
      <View style={styles.progress}>
        <ProgressBar share={percent / 100} name={text} />
        <Text style={styles.percent}>{text}</Text>
      </View>
      {isOpen && <Button kind="quiet" label={t('createPost.cancelUpload')} onPress={cancelUpload} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { alignSelf: 'flex-start' },
  still: { width: 140, height: 200, borderRadius: radius.md, backgroundColor: colors.black },
  length: { bottom: spacing.sm, left: spacing.sm },
  upload: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  progress: { flex: 1, gap: spacing.s6 },
  percent: { ...typography.caption, color: colors.textSecondary },
})
