import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StatusBar, StyleSheet } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { pressBehind } from '@/platform/screen/pressBehind'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { useWholeScreen } from '@/platform/screen/wholeScreen'
import { AreLayersAway } from '@/ui/sheets/OverlayHost'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors } from '@/ui/theme'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { useControls } from './useControls'
import { VideoControls } from './VideoControls'
import { VideoSurface } from './VideoSurface'
import type { VideoHandle } from './VideoSurface.types'

const SHOWN_MS = 3000

type Props = {
  uri: string
  /** Milliseconds, as all times here. */
  from: number
  length: number
  /** Begins anew at its end. */
  loops?: boolean
  onFail: () => void
  onClose: () => void
}

/** A video on the whole screen. It goes on from where it was. */
export const FullScreenVideo = (props: Props) => (
  <OverlaySheet visible animationType="none" onRequestClose={props.onClose}>
    <Stage {...props} />
  </OverlaySheet>
)

function Stage({ uri, from, length: expected, loops = false, onFail, onClose }: Props) {
  const t = useText('components')
  const player = useRef<VideoHandle>(null)
  const controls = useControls(SHOWN_MS, true)
  const focus = useTakesFocus()
  const [position, setPosition] = useState(from)
  const [length, setLength] = useState(expected)
  const [isPlaying, setPlaying] = useState(true)
  useWholeScreen(onClose)
  useCloseWhenAway(onClose)
  const isActive = useAppActive()
  if (isPlaying && !isActive) setPlaying(false)

  const seek = (ms: number) => {
    player.current?.seek(ms)
    setPosition(ms)
    controls.keep()
  }

  return (
    <Animated.View
      {...focus}
      role="dialog"
      aria-modal
      aria-label={t('chatDetail.videoMessage')}
      style={[styles.stage, styles.appearing]}
    >
      <StatusBar hidden />
      <VideoSurface
        ref={player}
        {...{ uri, from }}
        fit="contain"
        play={isPlaying}
        mixes
        muted={false}
        loop={loops}
        controls={false}
        style={styles.fill}
        onDuration={(ms) => ms > 0 && setLength(ms)}
        onTime={setPosition}
        onEnd={() => !loops && setPlaying(false)}
        onError={() => {
          setPlaying(false)
          onFail()
        }}
      />
      <Pressable aria-label={t('chatDetail.showControls')} {...pressBehind(controls.keep)} style={styles.fill} />
      {controls.isShown && (
        <VideoControls
          {...{ position, length, isPlaying }}
          onToggle={() => setPlaying(!isPlaying)}
          onHold={controls.hold}
          onSeek={seek}
          onClose={onClose}
        />
      )}
    </Animated.View>
  )
}

/** On the page that a notice has led to, nobody wants its sound, nor a turned screen. */
function useCloseWhenAway(onClose: () => void): void {
  const isAway = useContext(AreLayersAway)
  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (isAway) close()
  }, [isAway])
}

const styles = {
  ...StyleSheet.create({
    stage: { flex: 1, backgroundColor: colors.black },
    fill: StyleSheet.absoluteFill,
  }),
  ...css.create({
    appearing: { animationName: { from: { opacity: 0 }, to: { opacity: 1 } }, animationDuration: 220 },
  }),
}
