import type { PartyStarPerson, PartyStarRow } from '@protocol/parties'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { Avatar } from '@/features/people/Avatar'
import { hiddenLabelShort, hiddenNumberOf } from '@/features/people/hiddenNames'
import { toPerson } from '@/features/people/toPerson'
import { RANK_FRAMES } from '@/features/rankings/rankFrames'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { InHole } from '@/ui/pictures/InHole'
import { FittingText } from '@/ui/text/FittingText'
import { across, colors, palette, radius, spacing, typography } from '@/ui/theme'
import { PARTY_ART } from '../partyArt'
import { fmtStarValue } from '../partyTexts'

/** A host, and who gave them most. */
export function RankRow({ row: { rank, presenter, fan } }: { row: PartyStarRow }) {
  const isFirst = Number(rank) === 1
  return (
    <View style={[styles.row, isFirst && styles.firstRow]}>
      <View style={styles.host}>
        {isFirst ? (
          <View accessible role="img" aria-label="1">
            <FrescoImage source={PARTY_ART.rankCrown} resizeMode="contain" style={styles.crown} />
          </View>
        ) : (
          <Text style={styles.rank}>{rank}</Text>
        )}
        <Star part="host" person={presenter} isFirst={isFirst} />
        <Result person={presenter} />
      </View>
      <View style={styles.fan}>
        <Star part="fan" person={fan} isFirst={isFirst} />
        <Result person={fan} isSmall />
      </View>
    </View>
  )
}

type Someone = PartyStarPerson | null | undefined
type StarProps = { part: keyof typeof parts; person: Someone; isFirst: boolean }

/** A face with its part below. Leads to its page, unless they hide. */
function Star({ part, person, isFirst }: StarProps) {
  const t = useText('liveRoom')
  const { id, name, avatar, hidden } = toPerson(person)
  const isOpen = id !== '' && !hidden
  const { label, size, width, frame, frameWidth, tag } = parts[part]
  const face = (diameter: number) => <Avatar uri={avatar} name={person ? name : undefined} size={diameter} />
  return (
    <Pressable
      role={isOpen ? 'button' : undefined}
      aria-label={isOpen ? name : undefined}
      disabled={!isOpen}
      onPress={() => go('UserProfile', { userId: id })}
      style={({ pressed }) => [styles.star, { width }, pressed && styles.pressed]}
    >
      {isFirst ? (
        <InHole frame={frame} width={frameWidth}>
          {face}
        </InHole>
      ) : (
        <View style={!person && styles.nobody}>{face(size)}</View>
      )}
      <GradientBox colors={isFirst ? tag : darkTag} {...across} style={styles.tag}>
        <FittingText minScale={0.6} style={[styles.tagText, isFirst && styles.onColor]}>
          {t(label)}
        </FittingText>
      </GradientBox>
    </Pressable>
  )
}

function Result({ person, isSmall }: { person: Someone; isSmall?: boolean }) {
  return (
    <View style={styles.result}>
      <FittingText minScale={0.8} style={[styles.name, isSmall && styles.smallName]}>
        {person ? shortNameOf(person) : '—'}
      </FittingText>
      {person && (
        <Text numberOfLines={1} style={[styles.value, isSmall && styles.smallValue]}>
          {fmtStarValue(person.value)} <CoinIcon size={isSmall ? 11 : 13} />
        </Text>
      )}
    </View>
  )
}

/** Of whoever hides, the number must be seen: it tells them apart. */
function shortNameOf(record: PartyStarPerson): string {
  const { name, hidden } = toPerson(record)
  return hidden ? hiddenLabelShort(hiddenNumberOf(name)) : name
}

/** `width`: of the word. Frame and colours are the first one's. */
const parts = {
  host: {
    label: 'partySquare.owner',
    size: 50,
    width: 54,
    frame: RANK_FRAMES.big,
    frameWidth: 54,
    tag: [palette.gold.light, palette.gold.deep],
  },
  fan: {
    label: 'partySquare.gifter',
    size: 38,
    width: 46,
    frame: RANK_FRAMES.small,
    frameWidth: 40,
    tag: [palette.magenta.light, palette.magenta.base],
  },
} as const

const darkTag = [palette.overlay.base, palette.overlay.base] as const

const styles = StyleSheet.create({
  row: {
    minHeight: 70,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderBottomWidth: 1,
    borderColor: colors.borderLight,
  },
  firstRow: { minHeight: 80 },
  host: { flex: 3, flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  crown: { width: 28, height: 28 },
  rank: { ...typography.h3, width: 28, textAlign: 'center', color: colors.textSecondary },
  star: { alignItems: 'center' },
  pressed: { opacity: 0.7 },
  nobody: { opacity: 0.35 },
  tag: { width: '100%', height: 14, justifyContent: 'center', marginTop: -6, borderRadius: radius.pill },
  tagText: { ...typography.xs, fontWeight: typography.weight.semibold, textAlign: 'center', color: colors.white },
  onColor: { color: palette.bg900 },
  result: { flex: 1, gap: spacing.s2 },
  name: { ...typography.md, alignSelf: 'flex-start', fontWeight: typography.weight.semibold, color: colors.text },
  smallName: typography.sm,
  value: { ...typography.md, fontWeight: typography.weight.bold, color: colors.accent },
  smallValue: typography.sm,
  fan: {
    flex: 2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    padding: spacing.s6,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
})
