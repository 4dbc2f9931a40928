/*
 * Lets the user say how many coins one person shall get, and has that confirmed before a PIN is
 * asked for. The typed values live in the SaleEntry of the caller; the fields and package chips
 * only read it and call its setters. Sending runs through checks of the count against the balance,
 * then a question that names coins and person, then a look at the PIN status. The coins do not
 * move here: the outcome is a Sale and a PinMode handed to onConfirmed.
 */
import type { FoundPerson } from '@protocol/agencies'
import type { DealerPackage } from '@protocol/dealer'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber, grouped } from '@/core/numbers'
import { FoundCard } from '@/features/people/FoundCard'
import { thisUser } from '@/features/people/unnamed'
import { DEFAULT_CURRENCY } from '@/features/wallet/currency'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { dialog } from '@/ui/sheets/dialog'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { getDealerPinStatus } from './dealerApi'
import { panelQuery } from './dealerQueries'
import { pinLocked } from './pinErrText'
import type { PinMode } from './pinStep'
import type { SaleQuestion } from './sendCoins'
import type { Sale } from './TransferModal'
import { NO_PACKAGE, type SaleEntry } from './useSaleEntry'

type SaleFormProps = SaleQuestion & {
  person: FoundPerson
  entry: SaleEntry
  /**
   * Called only after the user has agreed and the PIN has turned out not to be locked. The mode
   * tells whether a PIN exists to be verified or has to be created first.
   */
  onConfirmed: (sale: Sale, mode: PinMode) => void
}

/** How many coins, in coins or in money. The question names what will be sent. */
export function SaleForm({ packages, isSeller = false, person, entry, onConfirmed }: SaleFormProps) {
  const t = useText('screens')
  const { yuvoCoins } = useWallet()
  // Sales of others change both while the form is open.
  const { data: panel } = useQuery({ ...panelQuery, enabled: isSeller })
  // A seller sells from the dealer's coins, anyone else from their own wallet. Until the panel has
  // loaded, a seller's balance counts as 0, and submit then refuses any positive count.
  const balance = isSeller ? (panel?.dealerCoins ?? 0) : yuvoCoins

  // The count given to run travels through the whole action: ask shows it in the question, and
  // done receives it again as coins. What send fetches is only the PIN status, so agreeing to the
  // question does not yet transfer anything.
  const { run, busy } = useAction({
    ask: (coins: number) => ({
      title: t('common:messages.areYouSure'),
      message: t('creatorHub.coinDealer.transferModal.confirmMessage', {
        coins: grouped(coins),
        user: person.username || thisUser,
      }),
      icon: 'send-outline',
      // Many are called the same.
      more: (
        <View style={styles.named}>
          <FoundCard person={person} />
        </View>
      ),
      yes: t('creatorHub.coinDealer.transferModal.yesContinue'),
      no: t('common:actions.cancel'),
    }),
    send: getDealerPinStatus,
    reads: true,
    // A lock is told here, before the PIN step opens, so that nobody types a PIN that can't be
    // accepted at the moment.
    done: (status, coins) => {
      if (!status?.locked) {
        // The coins come from the confirmed question, not from the fields, so the sale carries the
        // number that the user agreed to. A falsy package id becomes undefined and counts as no
        // package.
        return onConfirmed(
          { recipient: person, coins, packageId: entry.packageId || undefined },
          status?.hasPin ? 'verify' : 'create',
        )
      }
      const title = t('creatorHub.coinDealer.pin.enterTitle')
      return dialog.tell({ title, message: pinLocked(status.waitMinutes), icon: 'lock-closed-outline' })
    },
  })
  // Both checks come before the question, so the user is never asked to confirm a count that this
  // form would refuse. With a balance of 300, a count of 0 gives the invalid amount dialog, 301
  // the insufficient one, and 300 goes through to run.
  const submit = () => {
    // Written as a negated comparison so that NaN is caught as well: NaN > 0 is false, whereas a
    // test for count <= 0 would let it pass.
    if (!(entry.count > 0)) {
      dialog.tell({
        title: t('common:messages.error'),
        message: t('creatorHub.coinDealer.transferModal.invalidAmount'),
        tone: 'error',
      })
    } else if (entry.count > balance) {
      dialog.tell({
        title: t('creatorHub.coinDealer.transferModal.insufficientCoins'),
        message: t('creatorHub.coinDealer.transferModal.onlyHave', { balance: grouped(balance) }),
        icon: 'wallet-outline',
      })
    } else run(entry.count)
  }

  // The package chips are left out when there are no packages, since they would offer nothing but
  // the choice of none.
  return (
    <View style={styles.form}>
      <FoundCard person={person} />
      {packages.length > 0 && (
        <PackageChips packages={packages} value={entry.packageId} onChange={entry.choosePackage} />
      )}
      <SaleFields entry={entry} />
      <Text style={styles.hint}>
        {t('creatorHub.coinDealer.transferModal.balanceHint', { balance: formatNumber(balance) })}
      </Text>
      <Button
        icon="send-outline"
        label={t('creatorHub.coinDealer.transferModal.sendBtn')}
        busy={busy}
        onPress={submit}
      />
    </View>
  )
}

/**
 * Money and coins are two ways into the same entry, each with its own setter. The line below shows
 * the resulting count and price, and is hidden while the count is not above 0, so half-typed input
 * brings up no odd sum.
 */
function SaleFields({ entry: { coins, money, count, price, setCoins, setMoney } }: { entry: SaleEntry }) {
  const t = useText('screens')
  // The currency decides the money field's label and its example amount, 10 for USD and 500 for
  // others. The example for coins is 500 either way.
  const { currency, isUSD, formatPrice } = useCurrency()
  return (
    <>
      <FormField
        kind="decimal"
        label={`${t('creatorHub.coinDealer.transferModal.amountLabel')} (${isUSD ? DEFAULT_CURRENCY : currency})`}
        placeholder={t('creatorHub.coinDealer.example', { n: isUSD ? 10 : 500 })}
        value={money}
        onChange={setMoney}
      />
      <FormField
        kind="digits"
        label={t('creatorHub.coinDealer.transferModal.coinsLabel')}
        placeholder={t('creatorHub.coinDealer.example', { n: 500 })}
        right={<CoinIcon size={18} />}
        value={coins}
        onChange={setCoins}
      />
      {count > 0 && (
        <Text style={styles.hint}>
          ≈ {formatNumber(count)} <CoinIcon size={13} /> = {formatPrice(price)}
        </Text>
      )}
    </>
  )
}

type PackageChipsProps = { packages: readonly DealerPackage[]; value: string; onChange: (id: string) => void }

/**
 * Linking a package is optional, so the first chip stands for none under the NO_PACKAGE key.
 * Choosing it runs through the same onChange as a real package id.
 */
function PackageChips({ packages, value, onChange }: PackageChipsProps) {
  const t = useText('screens')
  return (
    <View style={styles.packages}>
      <Text style={styles.hint}>
        {t('creatorHub.coinDealer.optional', {
          // Given as a function so that the label is translated by the translator that fills in
          // the surrounding sentence.
          label: (say) => say('creatorHub.coinDealer.transferModal.linkPackage'),
        })}
      </Text>
      <View style={styles.chips}>
        <Tabs
          look="chips"
          items={[
            { key: NO_PACKAGE, label: t('common:labels.none') },
            ...packages.map(({ _id, packageName, coins }) => ({
              key: _id,
              label: `${packageName} (${formatNumber(coins)} 🪙)`,
            })),
          ]}
          value={value}
          onChange={onChange}
        />
      </View>
    </View>
  )
}

/**
 * The named box stretches so that the person's card takes the full width inside the question.
 */
const styles = StyleSheet.create({
  form: { gap: spacing.md },
  named: { alignSelf: 'stretch', marginTop: spacing.sm },
  packages: { gap: spacing.xs },
  // They bring the same distance along.
  chips: { marginHorizontal: -spacing.md },
  hint: { ...typography.sm, color: colors.textSecondary },
})
