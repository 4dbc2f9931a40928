import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { usePreference } from '@/core/preferences'
import { useStoreValue } from '@/core/valueStore'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { CountBadge, useCounted } from '@/ui/CountBadge'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { roomVideo } from './roomVideo'
import { SEEK_HEIGHT, SeekBar } from './SeekBar'
import { StageButton } from './StageButton'
import { useStageSize } from './useStageSize'
import { VolumeRow } from './VolumeRow'
import { presentSecond, videoPlayback } from './videoPlayer'
import { isVideoController } from './videoState'
import { videoVolume } from './videoVolume'

export type PlayerControlsProps = {
  visible: boolean
  isController: boolean
  /** Nothing plays that could be moved. */
  hasFailed: boolean
  /** Something was done that shows them for a while longer. */
  onKeep: () => void
  /** A finger is on the seek bar. */
  onHold: () => void
  onMinimize: () => void
  onClose: () => void
}

/** Over the room's video: all of it for who controls it. Everybody else catches up, and sets their own loudness. */
export function PlayerControls({ visible, isController, hasFailed, ...on }: PlayerControlsProps) {
  const t = useText('liveRoom')
  const [isVolumeOpen, setVolumeOpen] = useState(false)
  const { isLow } = useStageSize()
  if (!visible) return isController && <SuggestionMark />
  return (
    <View style={[styles.layer, !hasFailed && styles.dim]}>
      <TopBar
        isController={isController}
        isVolumeOpen={isVolumeOpen}
        onVolume={() => setVolumeOpen(!isVolumeOpen)}
        {...on}
      />
      {!hasFailed && (
        <>
          <View style={[styles.center, !isController && styles.aboveHint, isLow && styles.raised]}>
            {isController ? (
              <PlayButtons onKeep={on.onKeep} />
            ) : (
              <StageButton icon="sync" label={t('video.resync')} onPress={roomVideo.resync} />
            )}
          </View>
          <View style={styles.low}>
            {isVolumeOpen && <VolumeRow />}
            {!isController && !isLow && <LockHint />}
            {!(isLow && isVolumeOpen) && <SeekBar disabled={!isController} onHold={on.onHold} onKeep={on.onKeep} />}
          </View>
        </>
      )}
    </View>
  )
}

/** Somebody waits for an answer. Where the list is, when all of it shows. */
function SuggestionMark() {
  const t = useText('liveRoom')
  const count = useRoom((room) => room.videoPending.length)
  if (count === 0) return null
  return (
    <View style={[styles.layer, styles.bar]}>
      <View>
        <IconButton
          icon="bulb-outline"
          label={`${t('video.pendingTitle')}: ${count}`}
          onPress={() => roomLayers.open('videoQueue')}
        />
        <View aria-hidden style={styles.count}>
          <CountBadge count={count} max={9} color={palette.magenta.base} />
        </View>
      </View>
    </View>
  )
}

type TopBarProps = Pick<PlayerControlsProps, 'isController' | 'onMinimize' | 'onClose'> & {
  isVolumeOpen: boolean
  onVolume: () => void
}

function TopBar({ isController, isVolumeOpen, onVolume, onMinimize, onClose }: TopBarProps) {
  const t = useText('liveRoom')
  const common = useText('common')
  const [volume] = usePreference(videoVolume)
  const waiting = useRoom((room) => room.videoQueue.length + (isVideoController(room) ? room.videoPending.length : 0))
  const playlist = useCounted(t('video.playlist'), waiting)
  const volumeIcon = volume <= 0 ? 'volume-mute' : volume < 50 ? 'volume-low' : 'volume-high'
  return (
    <View style={styles.bar}>
      <View>
        <IconButton isPlain icon="list" label={playlist} onPress={() => roomLayers.open('videoQueue')} />
        <View aria-hidden style={styles.count}>
          <CountBadge count={waiting} max={9} color={palette.magenta.base} />
        </View>
      </View>
      <View style={styles.space} />
      <IconButton
        isPlain
        icon={volumeIcon}
        label={t('music.volume')}
        color={isVolumeOpen ? palette.magenta.base : undefined}
        onPress={onVolume}
      />
      <IconButton isPlain icon="contract" label={t('video.shrink')} onPress={onMinimize} />
      <IconButton
        isPlain
        icon={isController ? 'close' : 'chevron-down'}
        label={common('buttons.close')}
        onPress={onClose}
      />
    </View>
  )
}

function PlayButtons({ onKeep }: { onKeep: () => void }) {
  const t = useText('liveRoom')
  const { playing, duration } = useStoreValue(videoPlayback)
  const step = (seconds: number) => () => {
    const second = Math.max(0, presentSecond() + seconds)
    // Its length isn't known until the video has begun.
    roomVideo.emitSeek(duration > 0 ? Math.min(duration, second) : second)
    onKeep()
  }
  const turn = () => {
    if (playing) roomVideo.emitPause()
    else roomVideo.emitPlay()
    onKeep()
  }
  return (
    <>
      <IconButton isPlain icon="play-back" label={t('video.back10')} onPress={step(-10)} />
      {playing ? (
        <StageButton icon="pause" label={t('video.pause')} isRound onPress={turn} />
      ) : (
        <StageButton icon="play" label={t('video.play')} isRound onPress={turn} />
      )}
      <IconButton isPlain icon="play-forward" label={t('video.forward10')} onPress={step(10)} />
    </>
  )
}

function LockHint() {
  const t = useText('liveRoom')
  return (
    <View style={styles.hint}>
      <Icon name="lock-closed" size={11} color={colors.textSecondary} />
      <Text numberOfLines={1} style={styles.hintText}>
        {t('video.hostControls')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'box-none' },
  // Videos may be of any brightness.
  dim: { backgroundColor: palette.overlay.medium },
  bar: { flexDirection: 'row', paddingHorizontal: spacing.xs, pointerEvents: 'box-none' },
  space: { flex: 1, pointerEvents: 'none' },
  count: { position: 'absolute', top: 0, right: -4, pointerEvents: 'none' },
  center: {
    position: 'absolute',
    inset: 0,
    // Clear of the volume.
    bottom: 24,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xl,
    pointerEvents: 'box-none',
  },
  aboveHint: { bottom: 60 },
  raised: { bottom: SEEK_HEIGHT },
  low: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.s10,
    paddingVertical: 2,
    borderRadius: radius.full,
    backgroundColor: palette.overlay.strong,
    pointerEvents: 'none',
  },
  hintText: { ...typography.sm, flexShrink: 1, color: colors.textSecondary },
})
