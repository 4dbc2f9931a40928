import { useNavigation, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { refreshSettings } from '@/core/appSettings'
import { closePage } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { Screen } from '@/ui/Screen'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from '../BeanAmount'
import { getBeans, getDealerMarketProfile } from '../economyApi'
import { DealerMarketStep } from './DealerMarketStep'
import { DealerProfileStep } from './DealerProfileStep'
import { LoadCoinsForm } from './LoadCoinsForm'
import { MethodCards } from './MethodCards'
import { beansKey, type Payer, payers } from './payout'
import { TransferForm } from './TransferForm'

type Step = 'method_select' | 'market' | 'dealer_profile' | 'transfer_form' | 'load_coins'

/** Where the arrow leads. The phone's own back closes the page. */
const before: Partial<Record<Step, Step>> = {
  market: 'method_select',
  dealer_profile: 'market',
  transfer_form: 'dealer_profile',
  load_coins: 'method_select',
}

/** Beans on their way out: to a dealer, or into coins. */
export function WithdrawScreen() {
  const t = useText('screens')
  const { key, params } = useRoute()
  const { goBack } = useNavigation()
  const { role, withdrawableAmount } = params as RouteParams['WithdrawScreen']
  const { data: balance } = useQuery({
    queryKey: [...beansKey, role],
    queryFn: () => getBeans(payers[role].source),
    // The page behind has just read it.
    initialData: withdrawableAmount,
    staleTime: Number.POSITIVE_INFINITY,
  })
  // A step that people come back to is another visit.
  const [visit, setVisit] = useState<{ step: Step }>({ step: 'method_select' })
  const { step } = visit
  const setStep = (next: Step) => setVisit({ step: next })
  const [paidOn, setPaidOn] = useState<typeof visit>()
  const [search, setSearch] = useState('')
  const [dealerId, setDealerId] = useState('')
  // Only whose profile was seen can be paid.
  const profile = useQuery({
    queryKey: ['payout', 'dealer', dealerId],
    queryFn: async () => (await getDealerMarketProfile(dealerId))?.dealer ?? null,
    enabled: dealerId !== '',
  })
  const dealer = profile.data
  useEffect(() => {
    // Prices of coins and currencies follow when they arrive.
    refreshSettings()
  }, [])

  const back = () => {
    const previous = before[step]
    if (!previous) return goBack()
    if (previous === 'method_select') setSearch('')
    if (previous === 'market') setDealerId('')
    setStep(previous)
  }
  // A payment may end while its people are at the next one: then that stays open, with what is left.
  useEffect(() => {
    if (paidOn === visit) closePage(key)
  }, [paidOn, visit, key])
  const form = { payer: role, balance, onPaid: () => setPaidOn(visit) }
  const titles: Record<Step, string> = {
    method_select: t('withdraw.title'),
    market: t('withdraw.chooseDealer'),
    dealer_profile: dealer ? `@${dealer.username ?? ''}` : t('withdraw.dealerProfile'),
    transfer_form: t('withdraw.confirmTransfer'),
    load_coins: t('withdraw.loadCoinsTitle'),
  }

  return (
    <Screen title={titles[step]} onArrow={back}>
      <Purse payer={role} balance={balance} />
      {step === 'method_select' && <MethodCards onChoose={setStep} />}
      {step === 'market' && (
        <DealerMarketStep
          search={search}
          onSearch={setSearch}
          onChoose={(id) => {
            setDealerId(id)
            setStep('dealer_profile')
          }}
        />
      )}
      {step === 'dealer_profile' && (
        <DealerProfileStep query={profile} payer={role} onSend={() => setStep('transfer_form')} />
      )}
      {step === 'transfer_form' && dealer && (
        <TransferForm {...form} dealer={dealer} onChange={() => setStep('dealer_profile')} />
      )}
      {step === 'load_coins' && <LoadCoinsForm {...form} />}
    </Screen>
  )
}

function Purse({ payer, balance }: { payer: Payer; balance: number }) {
  const t = useText('screens')
  const { color } = payers[payer]
  return (
    <View style={[styles.purse, { borderColor: withAlpha(color, 0.4), backgroundColor: withAlpha(color, 0.1) }]}>
      <Icon name="wallet-outline" size={18} color={color} />
      <Text style={styles.balance}>
        {t('withdraw.available')}: <BeanAmount value={balance} size={14} />
      </Text>
      <Text style={[styles.role, { color, backgroundColor: withAlpha(color, 0.16) }]}>
        {t(`withdraw.role_${payer}`)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  purse: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing.sm,
    marginHorizontal: spacing.lg,
    marginBottom: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  balance: { ...typography.body, flexGrow: 1, fontWeight: typography.weight.bold, color: colors.text },
  role: {
    ...typography.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: 2,
    borderRadius: radius.pill,
    overflow: 'hidden',
    fontWeight: typography.weight.bold,
  },
})
