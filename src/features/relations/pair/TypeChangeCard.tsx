import type { PaidAnswer, RelationshipDetail } from '@protocol/relations'
import { payOnce } from '@/core/calls/payOnce'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/lists/RequestRow'
import { coupleTypeName } from '../coupleTypes'
import { CP } from '../cpArt'
import { cancelTypeChange, requestTypeChange, respondTypeChange } from '../relationsApi'
import { relationsChanged } from '../relationsChanged'
import { chooseType } from './chooseType'
import { PriceLine } from './PriceLine'
import { typesIn } from './pairPage'
import { Section } from './Section'
import { failOffer, type OfferTexts, tellOfOffer, tellShort, useOfferAnswers } from './useOfferAnswers'

/** What a couple is to each other, and the paid way to be something else. */
export function TypeChangeCard({ userId, detail }: { userId: string; detail: RelationshipDetail }) {
  const t = useText('screens')
  const texts = useTypeTexts()
  const { relationType, typeInvite, typeChangePrice: price = 0 } = detail
  const calls = {
    respond: (accept: boolean) => respondTypeChange(userId, accept),
    cancel: () => cancelTypeChange(userId),
  }
  const offer = useOfferAnswers(calls, texts)
  const change = useTypeChange(userId, price, texts)
  const busy = offer.busy || change.busy

  async function choose() {
    const types = typesIn(detail).filter(({ key }) => key !== relationType)
    const key = await chooseType(t('cpTypeChange.pickTitle'), types)
    if (key) change.run({ key, label: coupleTypeName(t, key, types.find((type) => type.key === key)?.label || key) })
  }

  if (!typeInvite) {
    return (
      <Section title={texts.title}>
        <RequestRow
          title={coupleTypeName(t, relationType, relationType || 'CP')}
          sub={<PriceLine text={t('cpTypeChange.priceHint', { price })} />}
          actions={[{ label: t('cpTypeChange.change'), onPress: choose }]}
          busy={busy}
        />
      </Section>
    )
  }
  const { mine, toType = '' } = typeInvite
  const label = coupleTypeName(t, toType, typeInvite.label || toType)
  return (
    <Section title={texts.title}>
      {mine ? (
        <RequestRow
          title={label}
          sub={t('cpTypeChange.waiting')}
          actions={[{ label: texts.withdraw, tone: 'ghost', onPress: () => offer.run('withdraw') }]}
          busy={busy}
        />
      ) : (
        <RequestRow
          isText
          title={t('cpTypeChange.wants', { label })}
          sub={t('cpTypeChange.partnerPaid')}
          actions={[
            { label: t('cpTypeChange.refuse'), tone: 'ghost', onPress: () => offer.run('refuse') },
            { label: t('cpTypeChange.accept'), onPress: () => offer.run('accept') },
          ]}
          busy={busy}
        />
      )}
    </Section>
  )
}

type Wish = { key: string; label: string }

/** Asks the partner to be something else. The coins go at once. */
function useTypeChange(userId: string, price: number, texts: OfferTexts) {
  const t = useText('screens')
  return useSpend<Wish, PaidAnswer>({
    what: ({ key }) => `${key} with ${userId}`,
    price,
    ask: ({ label }) => ({
      title: t('cpTypeChange.confirmTitle'),
      message: t('cpTypeChange.confirmMsg', { label, price }),
      icon: 'swap-horizontal-outline',
      iconColor: CP.pink,
      yes: t('cpTypeChange.confirmBtn'),
      no: texts.keep,
    }),
    short: () => tellShort(texts),
    send: (wish) => payOnce((options) => requestTypeChange(userId, wish.key, options)),
    refresh: relationsChanged,
    done: () => tellOfOffer(texts.title, t('cpTypeChange.sent')),
    failed: (error) => failOffer(error, texts),
  })
}

function useTypeTexts(): OfferTexts {
  const t = useText('screens')
  return {
    title: t('cpTypeChange.title'),
    applied: t('cpTypeChange.applied'),
    cancelTitle: t('cpTypeChange.cancelTitle'),
    cancelMessage: t('cpTypeChange.cancelMsg'),
    withdraw: t('cpTypeChange.withdraw'),
    keep: t('cpTypeChange.cancel'),
    error: t('cpTypeChange.error'),
    insufficient: t('cpTypeChange.insufficient'),
    failed: t('cpTypeChange.failed'),
  }
}
