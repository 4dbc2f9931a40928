/*
 * Leads a sale of coins through three steps in one sheet: finding the person, settling the amount,
 * and entering the PIN. No step counter is kept, since the step follows from which of person and
 * sale are set. SaleForm delivers the confirmed sale and the PIN mode, DealerPinStep delivers the
 * PIN, and only then does run send the transfer. A failure either keeps the sale for another try
 * at the PIN or clears it, which leads back to the form.
 */
import type { FoundPerson } from '@protocol/agencies'
import { ApiError } from '@protocol/apiError'
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { grouped } from '@/core/numbers'
import { FindPerson } from '@/features/people/FindPerson'
import { thisUser } from '@/features/people/unnamed'
import { useSpend } from '@/features/wallet/useSpend'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, typography } from '@/ui/theme'
import { DealerPinStep } from './DealerPinStep'
import { confirmTransfer, searchTransferUser } from './dealerApi'
import { reloadDealer } from './dealerQueries'
import { pinErrText } from './pinErrText'
import type { PinMode } from './pinStep'
import { SaleForm } from './SaleForm'
import type { SaleQuestion } from './sendCoins'
import { useSaleEntry } from './useSaleEntry'

/** A sale as the question has named it. */
export type Sale = { recipient: FoundPerson; coins: number; packageId?: string }

/** Whom, how many, and the PIN. */
export function TransferModal({ question, answer, ...sheet }: { question: SaleQuestion } & QuestionSheetProps<true>) {
  const t = useText('screens')
  // Kept here rather than in FindPerson, which is unmounted once a person is found, so the typed
  // text is still there after going back.
  const [search, setSearch] = useState('')
  const [person, setPerson] = useState<FoundPerson | null>(null)
  // Here, so that it stays while the recipient is corrected.
  const entry = useSaleEntry(question.packages)
  // Setting this opens the PIN step and clearing it returns to the form. It is a fixed copy of
  // what was confirmed, so the transfer is made from it and not from the fields.
  const [sale, setSale] = useState<Sale | null>(null)
  const [mode, setMode] = useState<PinMode>('verify')
  const [pinError, setPinError] = useState<string | null>(null)
  const pinTitle = t('creatorHub.coinDealer.pin.enterTitle')

  // The outcomes differ in what they do to the sale: short clears it, done answers the question
  // and so ends the flow, and failed decides by the error code.
  const { run, busy } = useSpend({
    what: ({ recipient, coins }) => `${coins} coins to ${recipient._id}`,
    // Going back to the form lets the user lower the amount, which entry still holds. The balance
    // is named only if it came along; otherwise the general failure text is used.
    short: ({ available }) => {
      setSale(null)
      dialog.tell({
        title: t('creatorHub.coinDealer.transferModal.insufficientCoins'),
        message:
          available === undefined
            ? t('creatorHub.coinDealer.transferModal.transferFailed')
            : t('creatorHub.coinDealer.transferModal.onlyHave', { balance: grouped(available) }),
        icon: 'wallet-outline',
      })
      return undefined
    },
    // The package id is spread in only when there is one, so the request has no such field for a
    // sale without a package.
    send: ({ recipient, pin, coins, packageId }: Sale & { pin: string }) =>
      confirmTransfer({ recipientId: recipient._id, coins, pin, ...(packageId && { packageId }) }),
    refresh: () => reloadDealer('dashboard', 'packages', 'panel', 'sales'),
    // The question is answered with true first, and the success message follows as a dialog of its
    // own. Closing the sheet by hand answers null instead.
    done: (_answer, { recipient, coins }) => {
      answer(true)
      dialog.tell({
        title: t('creatorHub.coinDealer.transferModal.transferred'),
        message: t('creatorHub.coinDealer.transferModal.sentMessage', {
          coins: grouped(coins),
          user: recipient.username || thisUser,
        }),
        tone: 'success',
      })
    },
    // The order matters: the two PIN cases return before setSale(null), so the PIN step stays open
    // with the sale intact. Every other failure, a locked PIN included, drops the sale and is told
    // in a dialog over the form.
    failed: (error) => {
      // Only an ApiError carries a code. Anything else leaves it undefined and ends in the general
      // failure dialog.
      const code = error instanceof ApiError ? error.error : undefined
      if (code === 'PIN_WRONG') return setPinError(pinErrText(error))
      // The server knows of no PIN, so the same step switches to creating one, and the sale waits
      // meanwhile.
      if (code === 'PIN_NOT_SET') return setMode('create')
      setSale(null)
      if (code === 'PIN_LOCKED')
        dialog.tell({ title: pinTitle, message: pinErrText(error), icon: 'lock-closed-outline' })
      else {
        dialog.fail(error, {
          title: t('creatorHub.coinDealer.transferModal.transferFailed'),
          fallback: t('common:messages.somethingWentWrong'),
        })
      }
    },
  })

  // The sale is tested first, because the person is still set during the PIN step.
  const step = sale ? 'finalConfirm' : person ? 'confirmTransfer' : 'findRecipient'
  // Goes back exactly one step: from the PIN to the form, and from the form to the search. The old
  // PIN error is removed so that it doesn't greet the user on the next visit.
  const back = () => {
    setPinError(null)
    if (sale) setSale(null)
    else setPerson(null)
  }

  // A tap beside the sheet does not close it, so a half-entered sale isn't lost by accident. The
  // back button exists only once a person has been found.
  return (
    <Sheet
      {...sheet}
      kind="card"
      title={t(`creatorHub.coinDealer.transferModal.${step}`)}
      onBack={person ? back : undefined}
      busy={busy}
      backdropCloses={false}
      onClose={() => answer(null)}
    >
      {!person && (
        <FindPerson
          text={search}
          onText={setSearch}
          search={searchTransferUser}
          texts={{
            label: t('creatorHub.coinDealer.transferModal.playerIdOrUsername'),
            placeholder: t('creatorHub.coinDealer.transferModal.searchPlaceholder'),
            button: t('creatorHub.coinDealer.transferModal.searchBtn'),
            missing: {
              title: t('common:messages.error'),
              message: t('creatorHub.coinDealer.transferModal.enterUsername'),
            },
            nobody: {
              title: t('common:messages.notFound'),
              message: t('creatorHub.coinDealer.transferModal.userNotFound'),
            },
            failed: { title: t('common:messages.error'), fallback: t('common:messages.searchFailed') },
          }}
          onFound={setPerson}
        />
      )}
      {person && !sale && (
        <SaleForm
          {...question}
          person={person}
          entry={entry}
          onConfirmed={(confirmed, pinMode) => {
            // The mode must be in place along with the sale, since the sale is what brings up the
            // PIN step that reads it.
            setPinError(null)
            setMode(pinMode)
            setSale(confirmed)
          }}
        />
      )}
      {sale && (
        <>
          <Text style={styles.sale}>
            {grouped(sale.coins)} <CoinIcon size={16} /> → {isolate(`@${sale.recipient.username ?? ''}`)}
          </Text>
          <DealerPinStep
            mode={mode}
            busy={busy}
            error={pinError}
            onModeChange={(next) => {
              // An error about one mode would make no sense under the other.
              setPinError(null)
              setMode(next)
            }}
            onSubmit={(pin) => {
              setPinError(null)
              // The PIN joins the sale only for this call and is not written to the state of this
              // component.
              run({ ...sale, pin })
            }}
          />
        </>
      )}
    </Sheet>
  )
}

const styles = StyleSheet.create({ sale: { ...typography.h3, textAlign: 'center', color: colors.text } })
