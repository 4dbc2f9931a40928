import type { BoardCategory } from '@protocol/rankings'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { short } from '@/core/numbers'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { NameNow } from '@/features/people/hiddenNames'
import { PersonBadges } from '@/features/people/PersonBadges'
import type { Person } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { type Place, Podium } from '@/ui/lists/Podium'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { LeaderboardRow } from '../boardRows'
import { FramedAvatar } from '../FramedAvatar'
import { Opens } from '../Opens'
import { openingOf } from '../openRow'
import { BoardScore } from './BoardScore'
import { PodiumStep } from './PodiumStep'

type BoardPodiumProps = { rows: readonly LeaderboardRow[]; category: BoardCategory }

/** The first three of a board. */
export function BoardPodium({ rows, category }: BoardPodiumProps) {
  const window = useWindowDimensions()
  const width = Math.min(140, (window.width - 2 * (EDGE + GAP)) / 3)
  return (
    <View style={styles.podium}>
      <Podium
        rows={rows}
        renderPlace={(place, row) => (
          <View style={[styles.column, { width }, place === 1 && styles.first]}>
            <PodiumStep place={place} isLit={row !== undefined} />
            {row ? (
              <Winner place={place} row={row} category={category} />
            ) : (
              <View style={[styles.nobody, circle(faces[place])]} />
            )}
          </View>
        )}
      />
    </View>
  )
}

/** Beside all three, and between them. */
const EDGE = spacing.md
const GAP = spacing.xs

/** Widths of the frames, which put faces of 76 and 60 points into their holes. */
const widths = { 1: 168, 2: 114, 3: 106 } as const
const faces = { 1: 76, 2: 60, 3: 60 } as const
/** How far a frame reaches below its ring. */
const feet = { 1: 18, 2: 8, 3: 8 } as const

function Winner({ place, row, category }: { place: Place; row: LeaderboardRow; category: BoardCategory }) {
  const { person, isLive, value } = row
  return (
    <Opens
      label={`${place}. ${person.name}, ${short(value, 'ranking')}`}
      onPress={openingOf(row)}
      style={styles.winner}
    >
      <View style={{ marginBottom: -feet[place] }}>
        <FramedAvatar uri={person.avatar} name={person.name} rank={place} width={widths[place]} />
        {isLive && <LiveTag bottom={feet[place] - 3} />}
      </View>
      <WinnerName person={person} />
      <PersonBadges person={person} size="xs" style={styles.badges} />
      <View style={styles.score}>
        <BoardScore category={category} value={value} />
      </View>
    </Opens>
  )
}

/** Of whoever hides, the number must be seen: it tells them apart. */
const WinnerName = ({ person: { hidden, name, vip } }: { person: Person }) =>
  hidden ? (
    <FittingText minScale={0.65} style={styles.name}>
      <NameNow name={name} />
    </FittingText>
  ) : (
    <ColoredUsername username={name} vipLevel={vip} numberOfLines={1} style={styles.name} />
  )

function LiveTag({ bottom }: { bottom: number }) {
  const t = useText('screens')
  return (
    <View style={[styles.live, { bottom }]}>
      <View style={styles.liveDot} />
      <Text allowFontScaling={false} style={styles.liveText}>
        {t('board.live')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  podium: { paddingTop: spacing.sm, paddingHorizontal: EDGE },
  // Each stands on its step, which is drawn first: its light lies behind them.
  column: { flexDirection: 'column-reverse', alignItems: 'stretch' },
  first: { zIndex: 1, marginHorizontal: GAP },
  winner: { alignItems: 'center', gap: spacing.s2, paddingBottom: spacing.s10 },
  nobody: { alignSelf: 'center', marginBottom: spacing.xl, backgroundColor: palette.glass.soft },
  name: {
    ...typography.bodySm,
    maxWidth: '100%',
    fontWeight: typography.weight.semibold,
    color: colors.text,
    textShadowColor: colors.black,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 4,
  },
  // Three of them are a little wider than a step.
  badges: { justifyContent: 'center', marginHorizontal: -6 },
  // Its colour would drown in the light.
  score: { paddingHorizontal: spacing.sm, borderRadius: radius.pill, backgroundColor: palette.overlay.base },
  live: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    backgroundColor: palette.magenta.base,
  },
  liveDot: { ...circle(5), backgroundColor: colors.white },
  liveText: { ...typography.xs, fontSize: 9, fontWeight: typography.weight.bold, color: colors.white },
})
