import type { SentInvitation } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { invitationsQuery } from './agencyQueries'
import { INVITATION_FILTERS, type InvitationFilter, invitationState, passes } from './invitationStates'

type AgencyInvitationsProps = { filter: InvitationFilter; onFilter: (filter: InvitationFilter) => void }

/** Whom the agency has asked, and how it went on. */
export function AgencyInvitations({ filter, onFilter }: AgencyInvitationsProps) {
  const t = useText('screens')
  const query = useQuery(invitationsQuery)
  const rows = query.data?.filter((invitation) => passes(invitation, filter))
  return (
    <>
      <Tabs
        isInset
        look="chips"
        items={INVITATION_FILTERS.map((key) => ({ key, label: t(`creatorHub.agencyOwner.invitationStatus.${key}`) }))}
        value={filter}
        onChange={onFilter}
      />
      <PagedList
        key={filter}
        list={wholeList(rows, query, ({ _id }) => _id)}
        renderItem={(invitation) => <InvitationRow invitation={invitation} />}
        texts={{ failed: t('creatorHub.agencyOwner.failedLoadInvitations') }}
        empty={<StateView icon="mail-outline" title={t('creatorHub.agencyOwner.noInvitationsFound')} />}
      />
    </>
  )
}

function InvitationRow({ invitation }: { invitation: SentInvitation }) {
  const t = useText('screens')
  const { invitedUser, invitationType, createdAt, commissionShare = 0 } = invitation
  const isBroadcaster = invitationType === 'broadcaster'
  const { status, tone, label } = invitationState(invitation)
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {invitedUser?.username || t('feed.unknownUser')}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {isolate(`@${invitedUser?.username || '—'}`)}
        </Text>
        <Text style={styles.text}>
          {[
            t(`creatorHub.agencyOwner.${isBroadcaster ? 'broadcasterInvitationType' : 'assistantInvitationType'}`),
            dateText(createdAt, 'MMM d, yyyy'),
          ]
            .filter(Boolean)
            .join(' · ')}
        </Text>
      </View>
      <View style={styles.state}>
        <StatusPill isOutlined tone={tone} label={label ? t(`common:status.${label}`) : status} />
        {!isBroadcaster && commissionShare > 0 && <Text style={styles.share}>{commissionShare}%</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderLight,
  },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  state: { maxWidth: '45%', alignItems: 'flex-end', gap: spacing.xs },
  share: { ...typography.body, fontWeight: typography.weight.bold, color: colors.gold },
})
