/*
 * Shows the own music as a bar with the song, skip, play and volume. A tap on the song asks the
 * parent to expand it, and a swipe to the right asks it to put the bar aside. While mounted, the
 * bar reports the height it takes to the room store as `playerSpace`, and gives it back when it
 * goes.
 */
import { useEffect } from 'react'
import { type LayoutChangeEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { swallowClick } from '@/platform/screen/swallowClick'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { MUSIC_NIGHT, volumeIcon } from './musicLook'
import { PlayButton } from './PlayButton'
import { roomMusic } from './roomMusic'
import { usePlayer } from './usePlayer'
import { VinylDisc } from './VinylDisc'
import { VolumeBar } from './VolumeBar'

/** A swipe to the right that is longer puts the player aside. */
const DOCK_PX = 60

/**
 * Measured, not assumed, because the height depends on the text size. Each new layout writes it
 * again, with a gap added on top.
 */
const takeSpace = ({ nativeEvent }: LayoutChangeEvent) =>
  useRoom.setState({ playerSpace: nativeEvent.layout.height + spacing.md })

/** The own music as a bar over the foot of the room. */
export function MiniPlayer({ onExpand, onDock }: { onExpand: () => void; onDock: () => void }) {
  const t = useText('liveRoom')
  const { bottom } = useSafeAreaInsets()
  const title = usePlayer((player) => player.currentTrack?.title)
  const isPlaying = usePlayer((player) => player.isPlaying)
  const volume = usePlayer((player) => player.volume)
  // Runs on unmount, whether the bar was docked, expanded or hidden by typing. Without it the room
  // would go on keeping space for a bar that isn't there.
  useEffect(() => () => useRoom.setState({ playerSpace: 0 }), [])
  // The callbacks call plain JavaScript and React state, so they have to run on the JS thread.
  // Only a move of 12 points to the right starts the swipe; 12 points up or down first makes it
  // fail, which leaves taps and vertical moves alone. A swipe of 40 points therefore starts but
  // docks nothing, one of 61 docks.
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX(12)
    .failOffsetY([-12, 12])
    .onEnd(({ translationX }) => {
      // Comes before the distance is checked, since a short swipe also ends over a button and its
      // release mustn't count as a press.
      swallowClick()
      if (translationX > DOCK_PX) onDock()
    })

  // The safe area or the small gap counts, whichever is larger, so the bar keeps a distance on
  // screens without an inset. With an inset of 34 it stands at 96.
  return (
    // Just above the room's buttons.
    <View onLayout={takeSpace} style={[styles.bar, { bottom: 62 + Math.max(bottom, spacing.sm) }]}>
      <GestureDetector gesture={swipe}>
        <View style={styles.row}>
          <Pressable role="button" aria-label={title} onPress={onExpand} style={styles.song}>
            <VinylDisc title={title} size={40} iconSize={11} isSpinning={isPlaying} />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={styles.title}>
                {title || t('music.noMusic')}
              </Text>
              <Text numberOfLines={1} style={styles.state}>
                {isPlaying ? `● ${t('music.nowPlaying')}` : t('music.paused')}
              </Text>
            </View>
          </Pressable>
          <Pressable role="button" aria-label={t('video.skip')} onPress={roomMusic.nextTrack} style={styles.next}>
            <Icon name="play-skip-forward" size={20} color={colors.text} />
          </Pressable>
          <PlayButton size={40} />
        </View>
      </GestureDetector>
      <VolumeBar icon={volumeIcon(volume)} />
    </View>
  )
}

/**
 * `song` and `texts` take the width that is left over, so a long title is cut to its line and
 * doesn't push the buttons out.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 10,
    right: 10,
    gap: spacing.xs,
    paddingTop: spacing.s10,
    paddingBottom: spacing.xs,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.xl,
    borderColor: palette.cyan.edge,
    backgroundColor: MUSIC_NIGHT,
    ...shadows.lg,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  song: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  texts: { flex: 1, alignItems: 'flex-start' },
  title: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  state: { ...typography.xs, color: palette.cyan.light },
  next: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
