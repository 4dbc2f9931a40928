import type { PostVideo } from '@protocol/feed'
import { useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { clock } from '@/core/times'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon, type IconName } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FullScreenVideo } from '@/ui/pictures/FullScreenVideo'
import { MediaMark } from '@/ui/pictures/MediaMark'
import { VideoSurface } from '@/ui/pictures/VideoSurface'
import { colors, radius, spacing } from '@/ui/theme'
import { videoHeight } from './videoHeight'

type PostVideoPlayerProps = {
  video: PostVideo
  /** It may move, without sound: see `usePlaysInList`. At most one at a time. */
  active: boolean
  width: number
  maxHeight?: number
}

/** The video of a post. A press shows it on the whole screen, with its sound. */
export function PostVideoPlayer({ video, active, width, maxHeight = 520 }: PostVideoPlayerProps) {
  const t = useText('components')
  const { url = '', metadata } = video
  const length = Math.round(metadata?.duration || 0)
  const [state, setState] = useState<'new' | 'ready' | 'failed'>('new')
  const [isWhole, setWhole] = useState(false)
  const fail = () => setState('failed')
  const mayMove = active && state !== 'failed'

  return (
    <>
      <Pressable
        role="button"
        aria-label={t('chatDetail.playVideo')}
        onPress={() => setWhole(true)}
        style={[styles.box, { width, height: videoHeight(video, width, maxHeight) }]}
      >
        {metadata?.thumbnail && <FrescoImage source={metadata.thumbnail} style={styles.fill} />}
        {mayMove && !isWhole && <Preview key={url} uri={url} onFirstFrame={() => setState('ready')} onError={fail} />}
        {mayMove && state === 'new' && <ActivityIndicator size="large" color={colors.white} />}
        {!mayMove && <Badge icon={state === 'failed' ? 'refresh' : 'play'} />}
        {length > 0 && <MediaMark icon="videocam" text={clock(length, 'm:ss')} style={styles.length} />}
        <MediaMark icon="volume-mute" style={styles.mute} />
      </Pressable>
      {isWhole && (
        <FullScreenVideo
          uri={url}
          from={0}
          length={1000 * length}
          loops
          onFail={fail}
          onClose={() => setWhole(false)}
        />
      )}
    </>
  )
}

type PreviewProps = { uri: string; onFirstFrame: () => void; onError: () => void }

/** Each time it begins anew, the still shows until the first frame is there. */
function Preview({ uri, onFirstFrame, onError }: PreviewProps) {
  const [isShown, setShown] = useState(false)
  return (
    <VideoSurface
      uri={uri}
      fit="cover"
      play
      muted
      loop
      controls={false}
      onFirstFrame={() => {
        setShown(true)
        onFirstFrame()
      }}
      onError={onError}
      style={[styles.fill, !isShown && styles.unseen]}
    />
  )
}

const Badge = ({ icon }: { icon: IconName }) => (
  <View style={styles.badge}>
    <Icon name={icon} size={icon === 'play' ? 26 : 22} color={colors.white} />
  </View>
)

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    borderRadius: radius.md,
    overflow: 'hidden',
    backgroundColor: colors.black,
  },
  // The press is meant for the box.
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  unseen: { opacity: 0 },
  badge: { ...circle(52), alignItems: 'center', justifyContent: 'center', backgroundColor: colors.overlayMedium },
  length: { bottom: spacing.sm, left: spacing.sm },
  mute: { bottom: spacing.sm, right: spacing.sm },
})
