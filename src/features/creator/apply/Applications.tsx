import type { RoleApplication } from '@protocol/creator'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import type { IconName } from '@/ui/Icon'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { StateView } from '@/ui/StateView'
import { type PillTone, StatusPill } from '@/ui/StatusPill'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { getMyApplications } from '../creatorApi'
import { isWantedRole, rolePictures } from './wantedRoles'

/** What somebody has applied for, and what was said to it. */
export function Applications() {
  const t = useText('screens')
  const query = useQuery({
    queryKey: ['applications'],
    queryFn: async () => recordsIn((await getMyApplications())?.applications),
  })
  const { data, refetch } = query
  useReloadOn(['roles_updated'], refetch)
  if (!data) return <StateView query={query} />
  return (
    <RefreshableScroll query={query}>
      {data.length === 0 && (
        <StateView
          icon="mail-open-outline"
          title={t('creator.noApplicationsYet')}
          text={t('creator.switchToRolesTab')}
        />
      )}
      {data.length > 0 && <Text style={styles.heading}>{t('creator.yourApplications', { count: data.length })}</Text>}
      {data.map((application, i) => (
        <ApplicationCard key={application._id ?? i} application={application} />
      ))}
    </RefreshableScroll>
  )
}

const states = {
  pending: { icon: 'time-outline', tone: 'warning' },
  approved: { icon: 'checkmark-circle-outline', tone: 'success' },
  rejected: { icon: 'close-circle-outline', tone: 'error' },
} as const satisfies Record<string, { icon: IconName; tone: PillTone }>

function ApplicationCard({ application }: { application: RoleApplication }) {
  const t = useText('screens')
  const { requestedRole = '', status = '', createdAt, reviewNotes, reviewedAt } = application
  const isKnown = isWantedRole(requestedRole)
  const state = Object.hasOwn(states, status) ? (status as keyof typeof states) : 'pending'
  const day = (time: string | undefined) => dateText(time, 'MMM d, yyyy')
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        {isKnown ? (
          <FrescoImage source={rolePictures[requestedRole]} resizeMode="contain" style={styles.picture} />
        ) : (
          <Text style={styles.emoji}>📄</Text>
        )}
        <View style={styles.words}>
          <Text style={styles.title}>{isKnown ? t(`creator.roles.${requestedRole}.title`) : requestedRole}</Text>
          <Text style={styles.text}>{t('creator.submittedOn', { date: day(createdAt) })}</Text>
        </View>
        <StatusPill isOutlined label={t(`creator.${state}`)} {...states[state]} />
      </View>
      {reviewNotes ? (
        <View style={styles.note}>
          <Text style={styles.text}>{t('creator.noteFromReviewer')}</Text>
          <Text style={styles.noteText}>{reviewNotes}</Text>
        </View>
      ) : null}
      {reviewedAt ? (
        <Text style={[styles.text, styles.reviewed]}>{t('creator.reviewedOn', { date: day(reviewedAt) })}</Text>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  heading: { ...typography.h3, color: colors.text },
  card: { gap: spacing.sm, padding: spacing.md, borderRadius: radius.lg, backgroundColor: palette.glass.base },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  picture: { width: 44, height: 44 },
  emoji: { fontSize: 30 },
  words: { flex: 1 },
  title: { ...typography.h3, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  note: { gap: 2, padding: spacing.sm, borderRadius: radius.md, backgroundColor: palette.glass.base },
  noteText: { ...typography.body, ...paragraph, color: colors.text },
  reviewed: { textAlign: 'right' },
})
