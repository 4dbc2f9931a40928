import type { RelationshipDetail } from '@protocol/relations'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, sentence, spacing, typography } from '@/ui/theme'
import { CP, cpFont, heartForLevel } from '../cpArt'
import { Section } from './Section'

type CpLevelsProps = Pick<RelationshipDetail, 'thresholds' | 'relationPerks'> & { reached: number }

/** What each level takes, and what it brings. */
export function CpLevels({ thresholds, relationPerks, reached }: CpLevelsProps) {
  const t = useText('screens')
  const usual: Record<number, string> = {
    1: t('relationship.lv1'),
    2: t('relationship.lv2'),
    3: t('relationship.lv3'),
    4: t('relationship.lv4'),
    5: t('relationship.lv5'),
    6: t('relationship.lv6'),
  }
  if (!thresholds?.length) return null
  const perks = new Map((relationPerks ?? []).map(({ level, perk }) => [level, perk]))
  return (
    <Section title={t('relationship.levels')}>
      {thresholds.map(({ level, min }) => (
        <LevelRow
          key={level}
          level={level}
          min={min}
          perk={perks.get(level) || (usual[level] ?? '')}
          isReached={reached >= level}
        />
      ))}
    </Section>
  )
}

type LevelRowProps = { level: number; min: number; perk: string; isReached: boolean }

const LevelRow = ({ level, min, perk, isReached }: LevelRowProps) => (
  <View style={styles.row}>
    <FrescoImage
      source={heartForLevel(level)}
      resizeMode="contain"
      style={[styles.heart, !isReached && styles.aheadHeart]}
    />
    <View style={styles.lines}>
      <Text style={[styles.level, !isReached && styles.ahead]}>{`LV${level}`}</Text>
      <Text numberOfLines={2} style={[styles.perk, !isReached && styles.ahead]}>
        {perk}
      </Text>
    </View>
    <Text style={styles.min}>{grouped(min)}</Text>
    <Icon
      name={isReached ? 'checkmark-circle' : 'lock-closed'}
      size={18}
      color={isReached ? colors.success : CP.textMuted}
    />
  </View>
)

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.md,
  },
  heart: { width: 36, height: 36 },
  aheadHeart: { opacity: 0.4 },
  lines: { flex: 1, gap: spacing.s2 },
  level: { ...typography.md, fontWeight: cpFont.bold, color: CP.text },
  perk: { ...typography.sm, ...sentence, color: CP.text },
  ahead: { color: CP.textMuted },
  min: { ...typography.sm, color: CP.textSub },
})
