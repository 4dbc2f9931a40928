import type { PendingNickname } from '@protocol/staffQueues'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { whenTR } from '../../staffText'
import { nickLabel } from '../staffLabels'
import { NameChange } from './Change'
import { Uploader } from './Uploader'

/** A new name, and what somebody went by before. */
export function NickCard({ row: { user, pending, history } }: { row: PendingNickname }) {
  const earlier = recordsIn(history).filter(({ status }) => status !== 'pending')
  return (
    <>
      <Uploader user={user} time={pending?.submittedAt} />
      <NameChange now={user?.username || '—'} next={pending?.name || '—'} />
      {earlier.length === 0 && <Text style={styles.line}>Daha önce nick değiştirmemiş</Text>}
      {earlier.length > 0 && (
        <View style={styles.history}>
          <Text style={styles.title}>Önceki nickler</Text>
          {earlier.map(({ _id, createdAt, oldName, newName, status }, index) => (
            <Text key={_id ?? index} style={styles.line}>
              {`${whenTR(createdAt)} · ${isolate(oldName || '—')} → ${isolate(newName || '—')} · ${nickLabel(status)}`}
            </Text>
          ))}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  history: { gap: spacing.xs, padding: spacing.sm, borderRadius: radius.sm, backgroundColor: palette.glass.soft },
  title: { ...typography.caption, color: colors.textSecondary },
  line: { ...typography.sm, color: colors.textSecondary },
})
