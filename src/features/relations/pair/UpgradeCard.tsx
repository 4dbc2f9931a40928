import type { RelationshipDetail, SaleInvite } from '@protocol/relations'
import { useText } from '@/i18n/useText'
import { type RequestAction, RequestRow } from '@/ui/lists/RequestRow'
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
    { label: t('cpUpgrade.extend', 'Uzat'), onPress: onOpen },
    { label: t('cpUpgrade.change', 'Değiştir'), tone: 'ghost', onPress: onOpen },
  ]
  return (
    <Section title={texts.title}>
      {saleType && (
        <RequestRow
          lead={<TypeBadge saleType={saleType} />}
          title={saleLabel || saleType}
          sub={t('cpUpgrade.daysLeft', '{{days}} gün kaldı', { days })}
          actions={saleInvite ? [] : more}
        />
      )}
      {saleInvite && <Invite invite={saleInvite} busy={busy} run={run} />}
      {!saleType && !saleInvite && (
        <RequestRow
          isText
          title={t('cpUpgrade.subtitleLong', 'CP ilişkinize süreli, özel bir ilişki türü ekleyin.')}
          actions={[{ label: t('cpUpgrade.open', 'Yükselt'), onPress: onOpen }]}
        />
      )}
    </Section>
  )
}

type InviteProps = { invite: SaleInvite; busy: boolean; run: (answer: OfferAnswer) => void }

function Invite({ invite, busy, run }: InviteProps) {
  const t = useText('screens')
  const { withdraw } = useUpgradeTexts()
  const { mine, saleType = '', label = saleType, price = 0, days = 0 } = invite
  const lead = <TypeBadge saleType={saleType} />
  if (mine) {
    return (
      <RequestRow
        lead={lead}
        title={label}
        sub={t('cpUpgrade.waiting', 'Onay bekleniyor')}
        actions={[{ label: withdraw, tone: 'ghost', onPress: () => run('withdraw') }]}
        busy={busy}
      />
    )
  }
  return (
    <RequestRow
      isText
      lead={lead}
      title={t('cpUpgrade.wants', '{{label}} olmak istiyor', { label })}
      sub={<PriceLine text={t('cpUpgrade.priceDaysShort', '{{price}} coin, {{days}} gün', { price, days })} />}
      actions={[
        { label: t('cpUpgrade.refuse', 'Reddet'), tone: 'ghost', onPress: () => run('refuse') },
        { label: t('cpUpgrade.accept', 'Kabul'), onPress: () => run('accept') },
      ]}
      busy={busy}
    />
  )
}

/** For everything that sells upgrades. */
export function useUpgradeTexts() {
  const t = useText('screens')
  return {
    title: t('cpUpgrade.title', 'İlişkiyi Yükselt'),
    applied: t('cpUpgrade.applied', 'İlişkiniz yükseltildi 💞'),
    cancelTitle: t('cpUpgrade.cancelTitle', 'Daveti Geri Al'),
    cancelMessage: t(
      'cpUpgrade.cancelMsg',
      'Bekleyen yükseltme davetini geri almak istiyor musun? Ödediğin coin iade edilir.',
    ),
    withdraw: t('cpUpgrade.cancelConfirm', 'Geri Al'),
    keep: t('cpUpgrade.cancel', 'Vazgeç'),
    error: t('cpUpgrade.error', 'Hata'),
    insufficient: t('cpUpgrade.insufficient', 'Yeterli coins yok'),
    failed: t('cpUpgrade.actionFailed', 'İşlem başarısız'),
  }
}
