/*
 * Draws the large panel of the own music: stop, song, progress, playback buttons, modes and
 * volume. What it shows is read from the player's state, and its buttons call `roomMusic`, so it
 * keeps no state of its own. Closing is left to the parent through `onClose`, which the chevron
 * and the back button share. The list and the equaliser open as a room layer.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { onBack } from '@/platform/screen/onBack'
import { pressedState } from '@/platform/screen/pressedState'
import { Icon, type IconName } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { MusicEqualizer } from './MusicEqualizer'
import { MUSIC_NIGHT } from './musicLook'
import { PlayButton } from './PlayButton'
import { roomMusic } from './roomMusic'
import { SongProgress } from './SongProgress'
import { usePlayer } from './usePlayer'
import { VinylDisc } from './VinylDisc'
import { VolumeBar } from './VolumeBar'

/** The own music with everything that can be done about it. */
export function ExpandedPlayer({ onClose }: { onClose: () => void }) {
  const t = useText('liveRoom')
  const { bottom } = useSafeAreaInsets()
  const title = usePlayer((player) => player.currentTrack?.title)
  const isPlaying = usePlayer((player) => player.isPlaying)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  // An effect event sees the `onClose` of the latest render, so the effect below needn't list it
  // and subscribe again whenever the parent passes a new function. `true` reports the press as
  // dealt with, as React Native's back handlers do.
  const closeOnBack = useEffectEvent(() => {
    onClose()
    return true
  })
  // While the room is minimised the panel doesn't listen, so the back button isn't spent on
  // something out of sight. What `onBack` returns serves as the cleanup, which ends the listening
  // on minimising and on unmount.
  useEffect(() => (isMinimized ? undefined : onBack(() => closeOnBack())), [isMinimized])

  // The panel floats 12 points above the safe area: with an inset of 34 it stands at 46. The power
  // button stops the music, while the chevron only closes the panel. The back arrow seeks to 0, so
  // it starts the same song again and doesn't go to the one before.
  return (
    <View style={[styles.panel, { bottom: 12 + bottom }]}>
      <View style={styles.grip} />
      <View style={styles.row}>
        <IconButton isPlain icon="power" label={t('music.stop')} onPress={roomMusic.stop} />
        <Text numberOfLines={1} style={styles.tag}>
          {isPlaying ? `● ${t('music.nowPlaying')}` : t('music.paused')}
        </Text>
        <IconButton isPlain icon="chevron-down" label={t('room.minimize')} onPress={onClose} />
      </View>
      <VinylDisc title={title} size={168} iconSize={26} isSpinning={isPlaying} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title || t('music.noMusic')}
        </Text>
        <Text style={styles.line}>{t('music.broadcasting')}</Text>
      </View>
      <MusicEqualizer isActive={isPlaying} />
      <SongProgress areTimesBelow />
      <View style={styles.controls}>
        <IconButton isPlain icon="play-skip-back" label={t('scoreboard.restart')} onPress={() => roomMusic.seek(0)} />
        <PlayButton size={58} />
        <IconButton isPlain icon="play-skip-forward" label={t('video.skip')} onPress={roomMusic.nextTrack} />
      </View>
      <Modes />
      <View style={styles.row}>
        <VolumeBar icon="volume-medium" />
      </View>
    </View>
  )
}

/**
 * Both open the same layer. Only the equaliser names a tab, the library leaves the choice to the
 * layer.
 */
const openLibrary = () => roomLayers.open('music')
const openEqualiser = () => roomLayers.open('music', { tab: 'eq' })

/**
 * The row of four switches and shortcuts. Shuffle and repeat show a state of the player, the other
 * two just open something.
 */
function Modes() {
  const t = useText('liveRoom')
  const repeat = usePlayer((player) => player.repeatMode)
  const isShuffled = usePlayer((player) => player.shuffleOn)
  // The label tells the mode that is on now, not the one the next press brings.
  const names = { one: t('music.repeatOne'), all: t('music.repeatAll'), off: t('music.repeat') }
  // Tells the two repeating modes apart, since both light the same icon. The empty string for
  // `off` is tested below, so no text is drawn then.
  const glyph = { one: '1', all: 'A', off: '' }[repeat]
  return (
    <View style={styles.row}>
      <Mode icon="shuffle" label={t('music.shuffle')} isOn={isShuffled} onPress={roomMusic.toggleShuffle} />
      <Mode icon="repeat" label={names[repeat]} isOn={repeat !== 'off'} onPress={roomMusic.toggleRepeatMode}>
        {glyph !== '' && (
          <Text aria-hidden allowFontScaling={false} style={styles.glyph}>
            {glyph}
          </Text>
        )}
      </Mode>
      <Mode icon="options" label="EQ" onPress={openEqualiser} />
      <Mode icon="list" label={t('music.list')} onPress={openLibrary} />
    </View>
  )
}

/**
 * `isOn` is left out for buttons that only open something, as they have no state to tell.
 */
type ModeProps = { icon: IconName; label: string; isOn?: boolean; onPress: () => void; children?: ReactNode }

/**
 * A button with its label below the icon. `children` are drawn over it, and so far only the repeat
 * mark uses them.
 */
function Mode({ icon, label, isOn, onPress, children }: ModeProps) {
  // A missing `isOn` gives the same quiet colour as `false`.
  const color = isOn ? palette.cyan.light : colors.textSecondary
  return (
    <Pressable role="button" aria-label={label} {...pressedState(isOn)} onPress={onPress} style={styles.mode}>
      <Icon name={icon} size={22} color={color} />
      {children}
      <Text numberOfLines={1} style={[styles.modeText, { color }]}>
        {label}
      </Text>
    </Pressable>
  )
}

/**
 * `mode` shares the row equally among its buttons. `glyph` is taken out of the flow so that it
 * doesn't push the label down: it starts 10 points right of the middle, at the edge of the icon,
 * which is 22 wide.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 10,
    right: 10,
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.lg,
    paddingTop: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.xxl,
    borderColor: palette.cyan.edge,
    backgroundColor: MUSIC_NIGHT,
    ...shadows.lg,
  },
  grip: { width: 36, height: 4, borderRadius: 2, backgroundColor: colors.offline },
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  tag: {
    ...typography.xs,
    flex: 1,
    fontWeight: typography.weight.bold,
    textAlign: 'center',
    color: palette.cyan.light,
  },
  texts: { alignSelf: 'stretch', alignItems: 'center' },
  title: { ...typography.h2, color: colors.text },
  line: { ...typography.sm, color: colors.textSecondary },
  controls: { flexDirection: 'row', alignItems: 'center', gap: spacing.xxl },
  mode: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center', gap: spacing.s2 },
  modeText: typography.xs,
  glyph: {
    ...typography.xs,
    position: 'absolute',
    top: 0,
    left: '50%',
    marginLeft: 10,
    fontWeight: typography.weight.bold,
    color: palette.cyan.light,
  },
})
