import { useQuery } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { useAddPhotos } from '@/ui/forms/useAddPhotos'
import { ActionList } from '@/ui/lists/ActionList'
import { palette, radius, spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { getVideoEligibility } from '../postsApi'
import { MAX_PHOTOS, useNewPost } from './newPost'
import { tellFull, tellNotPicked } from './pickNotices'
import { pickVideo } from './pickVideo'
import { usePhotoPicking } from './usePhotoPicking'
import { longestOf } from './videoLimits'

/** Photos or a video, never both. Who may not post a video now isn't offered any. */
export function AddMedia() {
  const t = useText('screens')
  const isBusy = useNewPost(({ state }) => state !== 'written')
  const hasVideo = useNewPost(({ video }) => video !== null)
  const { data: limits = { allowed: false } } = useQuery({ queryKey: ['postVideo'], queryFn: getVideoEligibility })
  const picking = usePhotoPicking()
  const count = picking.files.length
  const photos = useAddPhotos(picking)
  const video = useAction({ send: pickVideo, failed: (error) => tellNotPicked(error, 'video') })

  if (hasVideo) return null
  return (
    <View style={styles.box}>
      <ActionList
        items={[
          {
            label: t('createPost.addPhotos'),
            icon: 'image',
            disabled: isBusy,
            busy: photos.busy,
            run: () => (count < MAX_PHOTOS ? photos.run() : tellFull(0)),
          },
          {
            label: t('createPost.addVideo'),
            text: t('createPost.videoHint', { sec: longestOf(limits), count: limits.remainingToday ?? 0 }),
            icon: 'videocam',
            when: limits.allowed && count === 0,
            disabled: isBusy,
            busy: video.busy,
            run: () => video.run(limits),
          },
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xs,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
})
