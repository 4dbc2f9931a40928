import type { BroadcasterAgency, BroadcasterContract, BroadcasterDashboard } from '@protocol/creator'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useInFront } from '@/core/pages/useInFront'
import { dateText } from '@/core/times'
import { reloadBroadcaster } from '@/features/agencies/reloadBroadcaster'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { InfoRows } from '@/ui/lists/InfoRows'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Section } from '@/ui/Section'
import { type LoadState, StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { agencyQuery, moveQuery } from './broadcasterQueries'
import { ContractCard } from './ContractCard'
import { MoveCard } from './MoveCard'
import { TransferRequestModal } from './TransferRequestModal'

/** The dashboard tells of the contract. */
type AgencyPageProps = { dashboard: LoadState & { data: BroadcasterDashboard | undefined } }

/** The agency somebody works for: who it is, under which contract, and the way to another one. */
export function AgencyPage({ dashboard }: AgencyPageProps) {
  const t = useText('screens')
  const query = useQuery(agencyQuery)
  const { data: agency } = query
  if (agency === undefined) return <StateView query={query} />
  if (!agency) {
    return (
      <StateView
        icon="business-outline"
        title={t('creatorHub.broadcaster.notInAgency')}
        text={t('creatorHub.broadcaster.notJoinedAgency')}
      />
    )
  }
  return (
    <RefreshableScroll query={query} onRefresh={() => reloadBroadcaster('agency', 'dashboard', 'move')}>
      <Header {...agency} />
      <Details {...agency} />
      {agency.description ? (
        <Section title={t('creatorHub.broadcaster.agencyAnnouncement')}>
          <Text style={styles.text}>{agency.description}</Text>
        </Section>
      ) : null}
      {dashboard.data ? (
        <Agreement agencyId={agency.id} contract={dashboard.data.contract} />
      ) : (
        <StateView query={dashboard} />
      )}
    </RefreshableScroll>
  )
}

const Header = ({ name, status }: BroadcasterAgency) => (
  <View style={styles.header}>
    <Icon name="business-outline" size={28} color={colors.primary} />
    <Text numberOfLines={2} style={styles.name}>
      {name}
    </Text>
    {status && <StatusPill isOutlined icon="checkmark-circle" label={status} tone="success" />}
  </View>
)

function Details({ id = '', name = '', owner, joinedAt, createdAt }: BroadcasterAgency) {
  const t = useText('screens')
  const day = (time?: string) => dateText(time, 'MMM d, yyyy')
  return (
    <Section title={t('creatorHub.broadcaster.myAgency')}>
      <InfoRows
        rows={[
          { icon: 'pricetag-outline', label: t('creatorHub.broadcaster.agencyID'), value: id },
          { icon: 'business-outline', label: t('creatorHub.broadcaster.agencyName'), value: name },
          {
            icon: 'person-outline',
            label: t('creatorHub.broadcaster.agencyHead'),
            value: owner?.username || t('common:user'),
          },
          {
            icon: 'id-card-outline',
            label: t('creatorHub.broadcaster.headPlayerID'),
            value: String(owner?.playerId ?? ''),
          },
          { icon: 'calendar-outline', label: t('creatorHub.broadcaster.joinedOn'), value: day(joinedAt) },
          { icon: 'time-outline', label: t('creatorHub.broadcaster.agencySince'), value: day(createdAt) },
        ]}
      />
    </Section>
  )
}

type MoveProps = { agencyId?: string; contract: BroadcasterContract | null | undefined }

const Agreement = ({ agencyId, contract }: MoveProps) => (
  <>
    {contract && <ContractCard contract={contract} onChanged={() => reloadBroadcaster('dashboard')} />}
    <Move agencyId={agencyId} contract={contract} />
  </>
)

/** One move at a time: without knowing of the last one, nobody is offered another. */
function Move({ agencyId, contract }: MoveProps) {
  const t = useText('screens')
  const query = useQuery(moveQuery)
  const [isAsking, setAsking] = useState(false)
  const isSeen = useInFront()
  if (query.data === undefined) return <StateView query={query} />
  if (query.data) return <MoveCard move={query.data} />
  return (
    <View style={styles.move}>
      <Button
        kind="outline"
        icon="swap-horizontal-outline"
        label={t('creatorHub.broadcaster.requestAgencyTransfer')}
        onPress={() => setAsking(true)}
      />
      <Text style={styles.hint}>{t('creatorHub.broadcaster.requestMoveDifferentAgency')}</Text>
      <TransferRequestModal
        visible={isAsking && isSeen}
        currentAgencyId={agencyId}
        contract={contract}
        onClose={() => setAsking(false)}
        onChanged={() => reloadBroadcaster('move')}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.lg,
    borderRadius: radius.lg,
    backgroundColor: colors.primaryFade,
  },
  name: { ...typography.h2, flex: 1, color: colors.text },
  text: { ...typography.body, ...paragraph, color: colors.text },
  move: { gap: spacing.xs },
  hint: { ...typography.sm, textAlign: 'center', color: colors.textMuted },
})
