/*
 * Lets the user pick an equaliser preset for their own music and draws its curve as a row of
 * columns. A choice goes to the player's state, from which the chips and columns are drawn, and to
 * `musicStream`, which gets the preset's name. Each decibel value becomes a share of the column's
 * height, and `Band` turns that share into a downward shift.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { logger } from '@/core/faults/logger'
import { useText } from '@/i18n/useText'
import { EQ_BANDS, EQ_PRESETS, type EqPreset } from '@/platform/music/eqPresets'
import { musicStream } from '@/platform/music/musicStream'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { accent } from './musicLook'
import { changePlayer } from './musicPlayer'
import { usePlayer } from './usePlayer'
import { VinylDisc } from './VinylDisc'

/**
 * `Object.keys` is typed as plain strings, hence the cast. The order of the keys is the order of
 * the chips.
 */
const presets = Object.keys(EQ_PRESETS) as EqPreset[]

/** How high a band's column stands, for its decibels. */
const shareOf = (decibels: number) => Math.max(0.08, Math.min(0.95, 0.5 + decibels / 24))

/** The tone of the own songs. Its columns only show what a preset does. */
export function EqTab() {
  const t = useText('liveRoom')
  const preset = usePlayer((player) => player.preset)
  const title = usePlayer((player) => player.currentTrack?.title)
  const isPlaying = usePlayer((player) => player.isPlaying)
  // The state changes first, so the chip and columns answer the tap without waiting for the
  // stream. If the stream refuses, the error is logged and the chip stays marked.
  const choose = (name: EqPreset) => {
    changePlayer({ preset: name })
    musicStream.setEqPreset(name).catch((error) => logger.error(error, { step: 'equaliser' }))
  }
  // Bands and a preset's values are matched by index. A band without a value counts as 0 decibels,
  // which puts its column at half height.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <VinylDisc title={title} size={132} iconSize={22} isSpinning={isPlaying} />
      <View style={styles.bands}>
        {EQ_BANDS.map((band, i) => (
          <Band key={band} name={band} share={shareOf(EQ_PRESETS[preset][i] ?? 0)} />
        ))}
      </View>
      <View role="radiogroup" style={styles.chips}>
        {presets.map((name) => (
          <Pressable
            key={name}
            role="radio"
            aria-checked={name === preset}
            aria-label={t(`music.preset.${name}`)}
            onPress={() => choose(name)}
          >
            <GradientBox {...accent} colors={name === preset ? accent.colors : unlit} style={styles.chip}>
              <Text style={[styles.chipText, name === preset && styles.chosen]}>{t(`music.preset.${name}`)}</Text>
            </GradientBox>
          </Pressable>
        ))}
      </View>
    </ScrollView>
  )
}

const unlit = [palette.glass.base, palette.glass.base] as const
/**
 * Shared by the column, its fill and the shift in `Band`; with different heights the fill would no
 * longer meet the knob.
 */
const COLUMN = 150

/**
 * The fill keeps its full height and is pushed down inside a column that clips it, so only a
 * transform has to move. At +6 decibels the share is 0.5 + 6 / 24 = 0.75, and the shift (1 - 0.75)
 * * 150 = 37.5 points. At -12 the share would be 0, is held at 0.08, and leaves a stub of 12
 * points.
 */
function Band({ name, share }: { name: string; share: number }) {
  return (
    <View style={styles.band}>
      <View style={styles.column}>
        <Animated.View style={[styles.fill, { transform: [{ translateY: (1 - share) * COLUMN }] }]}>
          <GradientBox colors={fillColors} style={StyleSheet.absoluteFill} />
        </Animated.View>
      </View>
      <Animated.View style={[styles.knob, { transform: [{ translateY: (1 - share) * COLUMN }] }]} />
      <Text allowFontScaling={false} style={styles.name}>
        {name}
      </Text>
    </View>
  )
}

const fillColors = [palette.cyan.light, palette.magenta.base] as const
/**
 * The knob starts half its size above the column, so its centre lies on the upper edge of the fill
 * at any shift.
 */
const KNOB = 18
/**
 * One transition for both fill and knob, so they travel together when the preset changes. It takes
 * effect only on Reanimated's views, which is why both are `Animated.View`.
 */
const gliding = { transitionProperty: 'transform', transitionDuration: 240 } as const

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', gap: spacing.xxl, padding: spacing.xl, paddingBottom: 150 },
  bands: { flexDirection: 'row', alignSelf: 'stretch', justifyContent: 'space-evenly' },
  band: { width: 40, alignItems: 'center', gap: spacing.md },
  column: { width: 8, height: COLUMN, borderRadius: 4, overflow: 'hidden', backgroundColor: palette.glass.borderSoft },
  fill: { height: COLUMN, ...gliding },
  knob: {
    position: 'absolute',
    top: -KNOB / 2,
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    borderWidth: 3,
    borderColor: palette.cyan.light,
    backgroundColor: colors.white,
    boxShadow: `0 0 10px ${palette.cyan.edge}`,
    ...gliding,
  },
  name: { ...typography.caption, color: colors.textSecondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.s10 },
  chip: {
    minHeight: 40,
    minWidth: 92,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderRadius: radius.pill,
  },
  chipText: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  chosen: { color: palette.bg900 },
})
