import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { BundleStep } from './BundleStep'
import { ConfirmStep } from './ConfirmStep'
import { getCoinBundles, getCustomCoinRate } from './dealerApi'
import { dashboardQuery } from './dealerQueries'
import { PaidStep } from './PaidStep'
import { PayStep } from './PayStep'
import { ProofStep } from './ProofStep'
import { type Choice, firstWay, type PayMethod, wayFor } from './restock'
import { useProof } from './useProof'

/** What to buy, how to pay, and the payment. Each opening is new. */
export function BundleTopupModal({ answer, ...sheet }: QuestionSheetProps<true>) {
  const t = useText('screens')
  const bundles = useQuery({ queryKey: ['dealer', 'bundles'], queryFn: getCoinBundles })
  // Without it there are only bundles.
  const { data: rate } = useQuery({ queryKey: ['dealer', 'rate'], queryFn: getCustomCoinRate })
  // The page behind has just read it.
  const { data: dashboard } = useQuery({ ...dashboardQuery, refetchOnMount: false })
  const own = numberOf(dashboard?.wallet?.usdWithdrawable)
  const purses = { own, agency: rate?.agency ? numberOf(rate.agency.beans) : null }
  const [choice, setChoice] = useState<Choice | null>(null)
  const [wished, setWished] = useState<PayMethod>()
  const [step, setStep] = useState<1 | 2 | 3 | 4>(1)
  const proof = useProof()
  // What has just been paid may be missing for the same once more, which is no reason to leave the page.
  const method = choice && step < 3 ? wayFor(choice, purses, wished) : wished
  const isManual = method === 'manual'
  const total = isManual ? 4 : 3
  const titles = {
    1: 'step1Title',
    2: 'step2Title',
    3: isManual ? 'step3TitleManual' : 'step3TitleUSD',
    4: 'step4Title',
  } as const
  const back = () => {
    if (step === 3) setWished(undefined)
    setStep((step - 1) as 1)
  }
  const endPaid = () => answer(true)

  return (
    <Sheet
      {...sheet}
      kind="full"
      title={t('creatorHub.coinDealer.buyCoinsModal.title')}
      subtitle={`${t('creatorHub.agencyOwner.stepOf', { step, total })} · ${t(`creatorHub.coinDealer.bundleTopup.${titles[step]}`)}`}
      step={[step, total]}
      busy={proof.isUploading}
      onBack={step > 1 ? back : undefined}
      onClose={() => answer(null)}
    >
      {step === 1 && (
        <BundleStep
          query={bundles}
          // Nobody sells coins for nothing.
          rate={rate?.enabled && (rate.unitUSD ?? 0) > 0 ? rate : undefined}
          purses={purses}
          value={choice}
          onChange={setChoice}
          onNext={() => {
            if (choice && 'coins' in choice) setWished(firstWay(choice, purses))
            setStep(2)
          }}
        />
      )}
      {step === 2 && choice && (
        <PayStep
          choice={choice}
          purses={purses}
          agency={rate?.agency?.name}
          value={method}
          onChange={setWished}
          onNext={() => setStep(3)}
        />
      )}
      {step === 3 && choice && method && !isManual && (
        <ConfirmStep choice={choice} method={method} purses={purses} onDone={endPaid} />
      )}
      {step === 3 && choice && isManual && <ProofStep choice={choice} proof={proof} onNext={() => setStep(4)} />}
      {step === 4 && choice && <PaidStep choice={choice} proof={proof} onDone={endPaid} />}
    </Sheet>
  )
}
