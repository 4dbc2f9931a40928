import type { FamilyTask } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import { ProgressBar } from '@/ui/ProgressBar'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { FAMILY_GOLD, familyTaskIcon } from '../familyArt'
import { Heat } from '../Heat'
import { taskShare } from './progress'

/** What members do for their family, how far they are, and what it brings. */
export function FamilyTaskRow({ task }: { task: FamilyTask }) {
  const t = useText('screens')
  const { type = '', current, target, unit, heat } = task
  const isDone = task.completed === true
  const name = t.named(`family.task.${type}`, type)
  const measure = unit === 'minute' ? t('family.task.min') : ''
  return (
    <View style={styles.row}>
      <FrescoImage source={familyTaskIcon(type)} resizeMode="contain" style={styles.icon} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Heat value={heat} isGain />
        </View>
        <ProgressBar share={taskShare(task)} name={name} color={isDone ? colors.success : FAMILY_GOLD} />
        <Text style={[styles.state, isDone && styles.done]}>
          {isDone ? t('family.task.done') : `${numberOf(current)}/${numberOf(target)}${measure}`}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    marginHorizontal: spacing.lg,
    marginTop: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  icon: { width: 44, height: 44 },
  lines: { flex: 1, gap: spacing.s6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.body, flex: 1, fontWeight: typography.weight.semibold, color: colors.text },
  state: { ...typography.sm, color: colors.textSecondary },
  done: { color: colors.success },
})
