import type { FamilyTask, FamilyTaskType } from '@protocol/family'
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
  const name = t(`family.task.${type}`, Object.hasOwn(taskNames, type) ? taskNames[type as FamilyTaskType] : type)
  const measure = unit === 'minute' ? t('family.task.min', 'dk') : ''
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
          {isDone ? t('family.task.done', 'Tamamlandı ✓') : `${numberOf(current)}/${numberOf(target)}${measure}`}
        </Text>
      </View>
    </View>
  )
}

/** In Turkish everywhere. */
const taskNames: Record<FamilyTaskType, string> = {
  login: 'Giriş yap',
  on_mic: 'Mikrofonda kal',
  watch: 'Yayın izle',
  live_stream: 'Yayın yap',
  send_gift: 'Hediye gönder',
  recv_gift: 'Hediye al',
  new_friend: 'Yeni arkadaş edin',
  new_follow: 'Yeni takip et',
  new_fan: 'Yeni hayran kazan',
  friend_chat: 'Arkadaşla sohbet et',
  bet: 'Oyun oyna',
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
