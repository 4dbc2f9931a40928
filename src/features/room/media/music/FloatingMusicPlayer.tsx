/*
 * Decides how music appears over the room. Whoever plays their own gets `Player`, which switches
 * between a disc, a bar and the expanded panel; in game mode the others get a badge, and otherwise
 * nothing is drawn here. The disc's resting place is kept at the top and handed down, while the
 * chosen look is kept in `Player`.
 */
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { BubbleRest, BubbleRules } from '@/features/visit/bubble/bubblePlace'
import { useBubbleMotion } from '@/features/visit/bubble/useBubbleMotion'
import { useIsBehindCard } from '@/features/visit/EventCard'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { EffectLayer, useEffectSpace } from '../../effects/EffectLayer'
import { isCinema } from '../video/cinema'
import { ExpandedPlayer } from './ExpandedPlayer'
import { MiniPlayer } from './MiniPlayer'
import { RoomMusicBadge } from './RoomMusicBadge'
import { hasOwnMusic, usePlayer } from './usePlayer'
import { VinylDisc } from './VinylDisc'

/** Over the room: the own music with all it takes to control it. Everybody else reads what plays. */
export function FloatingMusicPlayer() {
  // Needed for the badge alone, which stands at 195 or lower: an inset of 24 gives 187 and so 195,
  // an inset of 47 gives 210.
  const { top } = useSafeAreaInsets()
  const isOwn = usePlayer(hasOwnMusic)
  const isGame = useRoom((room) => room.roomGameMode)
  // Kept here because `Disc` unmounts whenever the bar opens. With the state inside it, the disc
  // would forget where it was dragged.
  const [rest, setRest] = useState(belowSeats)
  const behind = useBehind(useIsBehindCard())
  if (isOwn) {
    return (
      <EffectLayer behind={behind}>
        <Player rest={rest} onRest={setRest} />
      </EffectLayer>
    )
  }
  // Otherwise it stands among the room's badges.
  return isGame && <RoomMusicBadge style={[styles.badge, { top: Math.max(195, 163 + top) }]} />
}

type PlayerProps = { rest: BubbleRest; onRest: (rest: BubbleRest) => void }

/** It comes as a bar, and makes room for a video. After that, only people change how it looks. */
function Player({ rest, onRest }: PlayerProps) {
  const isBesideVideo = useRoom(isCinema)
  const [wasBesideVideo, setBesideVideo] = useState(isBesideVideo)
  const [mode, setMode] = useState<'disc' | 'mini' | 'expanded'>(isBesideVideo ? 'disc' : 'mini')
  // Setting state during render makes React start over before it draws the children, so the bar
  // doesn't flash over the video. It acts only on a change: a bar opened during the video stays
  // open, and the end of the video leaves the disc a disc.
  if (isBesideVideo !== wasBesideVideo) {
    setBesideVideo(isBesideVideo)
    if (isBesideVideo) setMode('disc')
  }
  // Typing hides the bar and the panel but not the disc, which has returned by then. `mode` is
  // untouched, so the same look comes back when the input closes.
  const isTyping = useRoom(({ chat }) => chat.isInputOpen)
  // Serves both ways into the bar: a tap on the disc and the closing of the panel.
  const open = () => setMode('mini')
  if (mode === 'disc') return <Disc rest={rest} onRest={onRest} onPress={open} />
  // Their words need the place.
  if (isTyping) return null
  if (mode === 'expanded') return <ExpandedPlayer onClose={open} />
  return <MiniPlayer onExpand={() => setMode('expanded')} onDock={() => setMode('disc')} />
}

/**
 * The drag rules and the drawn disc have to agree on this size.
 */
const SIZE = 60
const rules: BubbleRules = { size: SIZE, top: 60, bottom: 220, left: 6, right: 66, tapPx: 8 }

/** As low as it may be. */
const belowSeats: BubbleRest = { side: 'right', y: Number.POSITIVE_INFINITY }

/**
 * The dragged and the tapped view are the same one, so a press first asks `wasDragged` and opens
 * the bar only if the finger hadn't moved the disc.
 */
function Disc({ rest, onRest, onPress }: PlayerProps & { onPress: () => void }) {
  const t = useText('liveRoom')
  const title = usePlayer((player) => player.currentTrack?.title)
  const isPlaying = usePlayer((player) => player.isPlaying)
  const { width, height } = useEffectSpace()
  const { style, drag, wasDragged } = useBubbleMotion(rest, { width, height }, onRest, rules)
  return (
    <Animated.View style={[styles.disc, style]}>
      <GestureDetector gesture={drag}>
        <Pressable role="button" aria-label={t('music.nowPlaying')} onPress={() => wasDragged() || onPress()}>
          <VinylDisc title={title} size={SIZE} iconSize={14} isSpinning={isPlaying} />
        </Pressable>
      </GestureDetector>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  badge: { position: 'absolute', right: 12 },
  disc: { position: 'absolute', top: 0, left: 0 },
})
