import type { Commission } from '@protocol/agencies'
import { useText } from '@/i18n/useText'
import { RowButton } from '@/ui/lists/RequestRow'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { CommissionRow } from './CommissionRow'

type RecentCommissionsProps = { commissions: readonly Commission[]; onAll: () => void }

export function RecentCommissions({ commissions, onAll }: RecentCommissionsProps) {
  const t = useText('screens')
  return (
    <Section
      title={t('creatorHub.agencyOwner.recentCommissions')}
      action={<RowButton tone="muted" label={t('creatorHub.agencyOwner.viewAll')} onPress={onAll} />}
    >
      {commissions.length === 0 && (
        <StateView icon="cash-outline" title={t('creatorHub.agencyOwner.noCommissionsYet')} />
      )}
      {commissions.map(({ _id, source, createdAt, amount }, i) => (
        <CommissionRow
          key={_id ?? i}
          title={source ?? t('creatorHub.agencyOwner.commissionDefault')}
          at={createdAt}
          beans={amount}
        />
      ))}
    </Section>
  )
}
