import type { ContractType } from '@protocol/agencies'
import type { BroadcasterContract } from '@protocol/creator'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ContractChoiceCards } from '@/features/agencies/ContractChoiceCards'
import { contractFailed } from '@/features/agencies/contractNotices'
import { isContractOffer } from '@/features/agencies/contracts'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { FormSection } from '@/ui/forms/FormSection'
import { RadioRow } from '@/ui/forms/RadioRow'
import { NoteBox } from '@/ui/NoteBox'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AgencyPicker } from '../AgencyPicker'
import { agencyListQuery, isCalled } from '../agencyList'
import { requestBroadcasterTransfer } from '../creatorApi'

type TransferRequestModalProps = {
  visible: boolean
  currentAgencyId?: string
  contract: BroadcasterContract | null | undefined
  onClose: () => void
  onChanged: () => unknown
}

const SHORTEST_REASON = 10

type Wish = { agency?: string; reason: string; transferType: 'normal' | 'abnormal'; contractType?: ContractType }
const nothing: Wish = { reason: '', transferType: 'normal' }

/** Asks to move to another agency. What is written stays while the sheet is hidden, until it is sent or given up. */
export function TransferRequestModal({ visible, onClose, ...form }: TransferRequestModalProps) {
  const t = useText('screens')
  const [wish, setWish] = useState(nothing)
  const close = () => {
    setWish(nothing)
    onClose()
  }
  return (
    <Sheet kind="full" title={t('creatorHub.broadcaster.requestTransfer')} visible={visible} onClose={close}>
      <RequestForm {...form} wish={wish} onChange={setWish} onSent={close} />
    </Sheet>
  )
}

type RequestFormProps = Omit<TransferRequestModalProps, 'visible' | 'onClose'> & {
  wish: Wish
  onChange: (wish: Wish) => void
  onSent: () => void
}

function RequestForm(props: RequestFormProps) {
  const { currentAgencyId, contract, wish, onChange, onSent, onChanged } = props
  const t = useText('screens')
  const query = useQuery({
    ...agencyListQuery,
    select: (agencies) => agencies.filter((agency) => !isCalled(agency, currentAgencyId)),
  })
  const isFree = contract?.type === 'free'
  const offer = isContractOffer(contract?.perMillion) ? contract.perMillion : undefined
  const days = contract?.cooldownDaysLeft ?? 0
  const target = query.data?.find((agency) => isCalled(agency, wish.agency))
  const change = (part: Partial<Wish>) => onChange({ ...wish, ...part })

  const { run, busy } = useAction({
    ask: {
      title: t('creatorHub.broadcaster.submitTransferRequest'),
      message: t(questionFor(isFree, wish), { agency: target?.agencyName ?? '' }),
      icon: 'swap-horizontal-outline',
      yes: t('common:buttons.submit'),
    },
    send: () =>
      requestBroadcasterTransfer({
        newAgencyId: target?._id ?? wish.agency ?? '',
        transferType: isFree ? 'normal' : wish.transferType,
        reason: wish.reason.trim(),
        ...(offer && wish.contractType && { contractType: wish.contractType }),
      }),
    done: (answer) => {
      const isWithNewAgency = isFree || answer?.status === 'pending_new_agency'
      dialog.tell({
        title: t('creatorHub.broadcaster.requestSubmitted'),
        message: t(isWithNewAgency ? 'agencyContract.requestSentNewAgency' : sentTo[wish.transferType]),
        tone: 'success',
      })
      onSent()
    },
    refresh: onChanged,
    failed: (error) => contractFailed(error, t('creatorHub.broadcaster.failedSubmitTransfer')),
  })
  useHoldSheet(busy)

  const submit = () => {
    const missing = !wish.agency
      ? t('creatorHub.broadcaster.selectTargetAgency')
      : wish.reason.trim().length < SHORTEST_REASON
        ? t('creatorHub.broadcaster.provideReason')
        : undefined
    if (missing) dialog.tell({ title: t('common:status.required'), message: missing, icon: 'alert-circle-outline' })
    else run()
  }

  return (
    <View style={styles.form}>
      <NoteBox text={t('creatorHub.broadcaster.transferInfo')} />
      {days > 0 && <NoteBox tone="warning" icon="time-outline" text={t('agencyContract.cooldownError', { days })} />}
      {isFree ? (
        <NoteBox tone="success" icon="leaf-outline" text={t('agencyContract.transferFreeNote')} />
      ) : (
        <FormSection title={t('creatorHub.broadcaster.transferType')}>
          <View role="radiogroup" style={styles.choice}>
            {ways.map(({ type, label, text }) => (
              <RadioRow
                key={type}
                label={t(label)}
                text={t(text)}
                isChosen={type === wish.transferType}
                onPress={() => change({ transferType: type })}
              />
            ))}
          </View>
        </FormSection>
      )}
      {offer && (
        <FormSection title={t('agencyContract.contractInNewAgency')}>
          <ContractChoiceCards
            compact
            offer={offer}
            value={wish.contractType}
            onChange={(contractType) => change({ contractType })}
          />
        </FormSection>
      )}
      <FormSection isRequired title={t('creatorHub.broadcaster.selectTargetAgency')}>
        <AgencyPicker
          query={query}
          value={wish.agency}
          onChange={(agency) => change({ agency })}
          empty={t('creatorHub.broadcaster.noOtherAgencies')}
        />
      </FormSection>
      <FormSection isRequired title={t('creatorHub.broadcaster.reason')}>
        <FormField
          kind="lines"
          max={500}
          placeholder={t('creatorHub.broadcaster.explainWantTransfer')}
          value={wish.reason}
          onChange={(reason) => change({ reason })}
        />
      </FormSection>
      <Button
        label={t('creatorHub.broadcaster.submitTransferRequest')}
        busy={busy}
        disabled={days > 0 || (offer && !wish.contractType)}
        onPress={submit}
      />
    </View>
  )
}

const ways = [
  { type: 'normal', label: 'creatorHub.broadcaster.normal', text: 'creatorHub.broadcaster.ownerReviewsFirst' },
  { type: 'abnormal', label: 'creatorHub.broadcaster.abnormal', text: 'creatorHub.broadcaster.goesToAdminDirectly' },
] as const

const sentTo = {
  normal: 'creatorHub.broadcaster.requestSentOwner',
  abnormal: 'creatorHub.broadcaster.requestSentAdmin',
} as const

const questionFor = (isFree: boolean, { transferType }: Wish) =>
  isFree
    ? 'agencyContract.transferFreeConfirm'
    : transferType === 'normal'
      ? 'creatorHub.broadcaster.normalTransferMsg'
      : 'creatorHub.broadcaster.abnormalTransferMsg'

const styles = StyleSheet.create({ form: { gap: spacing.xl }, choice: { gap: spacing.sm } })
