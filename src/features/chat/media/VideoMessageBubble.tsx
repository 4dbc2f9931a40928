import type { MessageMedia } from '@protocol/chat'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { createValueStore, type ValueStore } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { useInView } from '@/ui/lists/useInView'
import { FullScreenVideo } from '@/ui/pictures/FullScreenVideo'
import { VideoSurface } from '@/ui/pictures/VideoSurface'
import type { VideoSurfaceProps } from '@/ui/pictures/VideoSurface.types'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useSeen } from '@/ui/useSeen'
import { getFullUrl } from '../messages/fullUrl'
import type { ContentProps } from '../messages/MessageContents'
import { formatVoiceDuration } from '../messages/messageTimes'
import { useHold } from '../messages/useHold'
import type { ThreadMessage } from '../talk/messageList'
import { isStored } from '../talk/messageRecords'
import { copyOf, releaseCopy } from './ownCopies'

/** Players count the last moment differently. */
const END_MS = 100

/** A video, to be played where it stands or on the whole screen. */
export function VideoMessageBubble(props: ContentProps) {
  return addressIn(props.message.media) ? <VideoMessage {...props} /> : <Unavailable />
}

function Unavailable() {
  const t = useText('components')
  return (
    <View style={[styles.frame, styles.unavailable]}>
      <Icon name="videocam-off-outline" size={28} color={colors.textMuted} />
      <Text style={styles.line}>{t('chatDetail.videoMessageUnavailable')}</Text>
    </View>
  )
}

function VideoMessage({ message, said, onLongPress }: ContentProps) {
  const t = useText('components')
  const frame = useRef<View>(null)
  const [position] = useState(() => createValueStore(0))
  const [length, setLength] = useState(1000 * (Number(message.media?.duration) || 0))
  const [isPlaying, setPlaying] = useState(false)
  const [isFailed, setFailed] = useState(false)
  const [stage, setStage] = useState<{ uri: string; from: number }>()

  const isInView = useInView(message.key, frame)
  const isSeen = useSeen() && isInView
  const [wasSeen, setWasSeen] = useState(isSeen)
  if (wasSeen !== isSeen) {
    setWasSeen(isSeen)
    // Whoever comes back finds it at rest.
    if (!isSeen) setPlaying(false)
  }

  const fail = () => {
    setFailed(true)
    setPlaying(false)
  }
  const openStage = () => {
    setPlaying(false)
    const at = position.get()
    // Whoever has seen its end wants to see it once more.
    setStage({ uri: addressOf(message), from: length > 0 && at > length - END_MS ? 0 : at })
  }

  return (
    <>
      <View ref={frame} style={styles.frame}>
        {(isInView || stage) && (
          <Player
            message={message}
            play={isPlaying}
            position={position}
            onFirstFrame={() => setFailed(false)}
            onDuration={(ms) => ms > 0 && setLength(ms)}
            onEnd={() => setPlaying(false)}
            onError={fail}
          />
        )}
        <Pressable
          role="button"
          aria-label={said(isPlaying ? t('chatDetail.pauseVideo') : t('chatDetail.playVideo'))}
          {...useHold(onLongPress)}
          onPress={() => setPlaying(!isPlaying && !isFailed)}
          style={styles.cover}
        >
          <View style={[styles.round, styles.play, (isPlaying || isFailed) && styles.faint]}>
            <Icon name={isPlaying ? 'pause' : 'play'} size={24} color={colors.white} />
          </View>
        </Pressable>
        <Pressable
          role="button"
          aria-label={t('chatDetail.wholeScreen')}
          hitSlop={spacing.s6}
          onPress={openStage}
          style={[styles.round, styles.expand]}
        >
          <Icon name="expand-outline" size={16} color={colors.white} />
        </Pressable>
      </View>
      {length > 0 && <Text style={styles.line}>{formatVoiceDuration(length / 1000)}</Text>}
      {isFailed && <Text style={[styles.line, styles.failed]}>{t('chatDetail.failedLoadVideo')}</Text>}
      {stage && <FullScreenVideo {...stage} length={length} onFail={fail} onClose={() => setStage(undefined)} />}
    </>
  )
}

type PlayerProps = Pick<VideoSurfaceProps, 'play' | 'onFirstFrame' | 'onDuration' | 'onEnd' | 'onError'> & {
  message: ThreadMessage
  /** Milliseconds. Outlives the player, which comes and goes with the reader. */
  position: ValueStore<number>
}

/** Keeps its first address: with the server's copy in place of the own one, the video would begin anew. */
function Player({ message, position, ...video }: PlayerProps) {
  const [first] = useState(() => ({ uri: addressOf(message), from: position.get() }))
  const free = useEffectEvent(() => isStored(message) && releaseCopy(message.key))
  useEffect(() => () => void free(), [])
  return (
    <VideoSurface
      {...first}
      {...video}
      fit="cover"
      mixes
      muted={false}
      loop={false}
      controls={false}
      onTime={position.set}
      style={styles.fill}
    />
  )
}

const addressOf = ({ key, media }: ThreadMessage): string => copyOf(key) ?? addressIn(media)
const addressIn = ({ originalUrl, videoUrl, compressedUrl }: MessageMedia = {}): string =>
  getFullUrl(originalUrl || videoUrl || compressedUrl || '')

const styles = StyleSheet.create({
  frame: { width: 200, height: 150, borderRadius: radius.lg, overflow: 'hidden', backgroundColor: palette.bg900 },
  fill: StyleSheet.absoluteFill,
  unavailable: { height: 90, alignItems: 'center', justifyContent: 'center', gap: spacing.xs },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  round: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.overlayMedium },
  play: { width: 48, height: 48, borderRadius: 24 },
  faint: { opacity: 0.5 },
  expand: { position: 'absolute', right: spacing.s6, bottom: spacing.s6, width: 30, height: 30, borderRadius: 15 },
  line: { ...typography.caption, paddingHorizontal: spacing.s6, paddingTop: spacing.xs, color: colors.textSecondary },
  failed: { color: colors.error },
})
