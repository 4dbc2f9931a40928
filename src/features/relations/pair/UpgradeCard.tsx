import type { RelationshipDetail, SaleInvite } from '@protocol/relations'
import { useText } from '@/i18n/useText'
import { type RequestAction, RequestRow } from '@/ui/lists/RequestRow'
import { upgradeName } from '../coupleTypes'
import { cancelCpUpgrade, respondCpUpgrade } from '../cpUpgradeApi'
import { PriceLine } from './PriceLine'
import { Section } from './Section'
import { TypeBadge } from './TypeBadge'
import { type OfferAnswer, useOfferAnswers } from './useOfferAnswers'

type UpgradeCardProps = {
  userId: string
  detail: RelationshipDetail
  /** To where upgrades are sold. */
  onOpen: () => void
}

/** The paid upgrade of a couple: the one that runs, and the one that waits for an answer. */
export function UpgradeCard({ userId, detail, onOpen }: UpgradeCardProps) {
  const t = useText('screens')
  const texts = useUpgradeTexts()
  const calls = {
    respond: (accept: boolean) => respondCpUpgrade(userId, accept),
    cancel: () => cancelCpUpgrade(userId),
  }
  const { run, busy } = useOfferAnswers(calls, texts)
  const { saleType, saleLabel, saleDaysLeft: days = 0, saleInvite } = detail
  const more: RequestAction[] = [
    { label: t('guardian.extend'), onPress: onOpen },
    { label: t('cpTypeChange.change'), tone: 'ghost', onPress: onOpen },
  ]
  return (
    <Section title={texts.title}>
      {saleType && (
        <RequestRow
          lead={<TypeBadge saleType={saleType} />}
          title={upgradeName(t, saleType, saleLabel)}
          sub={t('guardian.daysLeft', { days, count: days })}
          actions={saleInvite ? [] : more}
        />
      )}
      {saleInvite && <Invite invite={saleInvite} busy={busy} run={run} />}
      {!saleType && !saleInvite && (
        <RequestRow
          isText
          title={t('cpUpgrade.subtitleLong')}
          actions={[{ label: t('cpUpgrade.open'), onPress: onOpen }]}
        />
      )}
    </Section>
  )
}

type InviteProps = { invite: SaleInvite; busy: boolean; run: (answer: OfferAnswer) => void }

function Invite({ invite, busy, run }: InviteProps) {
  const t = useText('screens')
  const { withdraw } = useUpgradeTexts()
  const { mine, saleType = '', price = 0, days = 0 } = invite
  const label = upgradeName(t, saleType, invite.label)
  const lead = <TypeBadge saleType={saleType} />
  if (mine) {
    return (
      <RequestRow
        lead={lead}
        title={label}
        sub={t('cpTypeChange.waiting')}
        actions={[{ label: withdraw, tone: 'ghost', onPress: () => run('withdraw') }]}
        busy={busy}
      />
    )
  }
  return (
    <RequestRow
      isText
      lead={lead}
      title={t('cpUpgrade.wants', { label })}
      sub={<PriceLine text={t('cpUpgrade.priceDaysShort', { price, count: days })} />}
      actions={[
        { label: t('cpTypeChange.refuse'), tone: 'ghost', onPress: () => run('refuse') },
        { label: t('cpTypeChange.accept'), onPress: () => run('accept') },
      ]}
      busy={busy}
    />
  )
}

/** For everything that sells upgrades. */
export function useUpgradeTexts() {
  const t = useText('screens')
  return {
    title: t('cpUpgrade.title'),
    applied: t('cpUpgrade.applied'),
    cancelTitle: t('cpUpgrade.cancelTitle'),
    cancelMessage: t('cpUpgrade.cancelMsg'),
    withdraw: t('cpTypeChange.withdraw'),
    keep: t('cpTypeChange.cancel'),
    error: t('cpTypeChange.error'),
    insufficient: t('cpUpgrade.insufficient'),
    failed: t('cpTypeChange.failed'),
  }
}
