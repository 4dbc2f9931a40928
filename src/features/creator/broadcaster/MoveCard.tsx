import type { AgencyTransfer } from '@protocol/creator'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { useText } from '@/i18n/useText'
import type { IconName } from '@/ui/Icon'
import { Section } from '@/ui/Section'
import { type PillTone, StatusPill } from '@/ui/StatusPill'
import { colors, spacing, typography } from '@/ui/theme'

type Look = { text: string; icon: IconName; tone: PillTone }

const looks = {
  pending_owner: { text: 'creatorHub.broadcaster.awaitingOwner', icon: 'time-outline', tone: 'primary' },
  pending_admin: { text: 'creatorHub.broadcaster.underReview', icon: 'shield-checkmark-outline', tone: 'primary' },
  pending_new_agency: { text: 'agencyContract.pendingNewAgency', icon: 'time-outline', tone: 'primary' },
} as const satisfies Record<string, Look>

/** A move to another agency that waits for somebody's word. */
export function MoveCard({ move: { status, newAgency, transferType, createdAt, reason } }: { move: AgencyTransfer }) {
  const t = useText('screens')
  const { text, ...look } = looks[status as keyof typeof looks] ?? looks.pending_admin
  return (
    <Section title={t('creatorHub.broadcaster.transferRequest')}>
      <Text style={styles.agency}>→ {newAgency?.name || t('creatorHub.broadcaster.unknownAgency')}</Text>
      <View style={styles.line}>
        <View style={styles.words}>
          {status !== 'pending_new_agency' && (
            <Text style={styles.text}>
              {t(`creatorHub.broadcaster.${transferType === 'normal' ? 'normalTransfer' : 'abnormalTransfer'}`)}
            </Text>
          )}
          <Text style={styles.text}>{dateText(createdAt, 'MMM d, yyyy')}</Text>
        </View>
        <StatusPill isOutlined label={t(text)} {...look} />
      </View>
      <Text numberOfLines={2} style={styles.text}>
        {t('creatorHub.broadcaster.reason')}: {reason}
      </Text>
    </Section>
  )
}

const styles = StyleSheet.create({
  agency: { ...typography.h3, color: colors.text },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  words: { flexGrow: 1 },
  text: { ...typography.sm, color: colors.textSecondary },
})
