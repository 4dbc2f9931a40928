import type { RelationshipTask } from '@protocol/relations'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { RowButton } from '@/ui/lists/RequestRow'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, sentence, spacing, typography } from '@/ui/theme'
import { CP, HEART } from '../cpArt'
import { Section } from './Section'

type CpTasksProps = {
  tasks: readonly RelationshipTask[]
  /** Leads to where the task is done. */
  open: (key: string) => void
}

/** What brings two people closer today. */
export function CpTasks({ tasks, open }: CpTasksProps) {
  const t = useText('screens')
  return (
    <Section title={t('cpCenter.tasksTitle')}>
      {tasks.map((task) => (
        <TaskRow key={task.key} task={task} open={() => open(task.key)} />
      ))}
    </Section>
  )
}

const icons: Partial<Record<string, IconName>> = { message: 'chatbubbles', roomTime: 'mic' }

function TaskRow({ task, open }: { task: RelationshipTask; open: () => void }) {
  const t = useText('screens')
  const { key, progress = 0, max = 0, goal, done, heatPer = 0 } = task
  const isGift = key === 'giftBonus'
  const target = isGift ? (goal ?? 0) : max
  const isDone = isGift ? done === true : progress >= target
  const texts: Partial<Record<string, string>> = {
    message: t('relationship.taskMsg'),
    roomTime: t('relationship.taskRoom'),
  }
  const text = texts[key] ?? t('relationship.taskGift', { n: goal || 1000 })
  return (
    <View style={styles.row}>
      <View style={styles.disc}>
        <Icon name={icons[key] ?? 'gift'} size={20} color={CP.pink} />
      </View>
      <View style={styles.lines}>
        <Text style={styles.text}>{`${text} (${progress}/${target})`}</Text>
        <View style={styles.heat}>
          <FrescoImage source={HEART.small} resizeMode="contain" style={styles.heart} />
          <Text style={styles.heatText}>{`+${heatPer}`}</Text>
        </View>
      </View>
      {isDone ? (
        <Icon name="checkmark-circle" size={24} color={colors.success} />
      ) : (
        <RowButton label={key === 'message' ? t('relationship.taskChat') : t('relationship.taskGo')} onPress={open} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.md,
  },
  disc: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: CP.pinkSoft,
  },
  lines: { flex: 1, gap: spacing.s2 },
  text: { ...typography.body, ...sentence, color: CP.text },
  heat: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  heart: { width: 16, height: 16 },
  heatText: { ...typography.sm, color: CP.pinkLight },
})
