import type { FoundPerson } from '@protocol/agencies'
import type { DealerPackage } from '@protocol/dealers'
import { coinsToMoney, moneyToCoins } from '@protocol/rules/dealerMoney'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber, typedDecimal } from '@/core/numbers'
import { FoundCard } from '@/features/people/FoundCard'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { CoinIcon } from '@/ui/CoinIcon'
import { dialog } from '@/ui/dialog'
import { FormField } from '@/ui/FormField'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { getDealerPinStatus } from './dealerApi'
import { panelQuery } from './dealerQueries'
import { pinLocked } from './pinErrText'
import type { PinMode } from './pinStep'
import type { SaleQuestion } from './sendCoins'
import type { Sale } from './TransferModal'

type SaleFormProps = SaleQuestion & {
  person: FoundPerson
  isHidden: boolean
  onConfirmed: (sale: Sale, mode: PinMode) => void
}

const NONE = ''

/** How many coins, in coins or in money. The question names what will be sent. */
export function SaleForm({ packages, isSeller = false, person, isHidden, onConfirmed }: SaleFormProps) {
  const t = useText('screens')
  const { yuvoCoins } = useWallet()
  // Sales of others change both while the form is open.
  const { data: panel } = useQuery({ ...panelQuery, enabled: isSeller })
  const balance = isSeller ? (panel?.dealerCoins ?? 0) : yuvoCoins
  const entry = useSaleEntry()
  const [packageId, setPackageId] = useState(NONE)
  const username = person.username || t('common:labels.thisUser')

  const choose = (id: string) => {
    setPackageId(id)
    entry.setCoins(String(packages.find(({ _id }) => _id === id)?.coins ?? ''))
  }
  const { run, busy } = useAction({
    ask: (coins: number) => ({
      title: t('common:messages.areYouSure'),
      message: t('creatorHub.coinDealer.transferModal.confirmMessage', { coins, user: username }),
      icon: 'send-outline',
      yes: t('creatorHub.coinDealer.transferModal.yesContinue'),
      no: t('common:actions.cancel'),
    }),
    send: getDealerPinStatus,
    reads: true,
    done: (status, coins) => {
      if (!status?.locked) {
        return onConfirmed(
          { recipient: person, coins, packageId: packageId || undefined },
          status?.hasPin ? 'verify' : 'create',
        )
      }
      const title = t('creatorHub.coinDealer.pin.enterTitle')
      return dialog.tell({ title, message: pinLocked(status.waitMinutes), icon: 'lock-closed-outline' })
    },
  })
  const submit = () => {
    if (!(entry.count > 0)) {
      dialog.tell({
        title: t('common:messages.error'),
        message: t('creatorHub.coinDealer.transferModal.invalidAmount'),
        tone: 'error',
      })
    } else if (entry.count > balance) {
      dialog.tell({
        title: t('creatorHub.coinDealer.transferModal.insufficientCoins'),
        message: t('creatorHub.coinDealer.transferModal.onlyHave', { balance }),
        icon: 'wallet-outline',
      })
    } else run(entry.count)
  }

  if (isHidden) return null
  return (
    <View style={styles.form}>
      <FoundCard person={person} />
      {packages.length > 0 && <PackageChips packages={packages} value={packageId} onChange={choose} />}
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

/** Each field writes the other one. Coins are what is sent. */
function useSaleEntry() {
  const { coinToUSD, sellRate, isUSD } = useCurrency()
  const currency = { coinToUSD, sellRate }
  const [{ coins, money }, setTexts] = useState({ coins: '', money: '' })
  const moneyText = (count: number) => {
    const value = coinsToMoney(count, currency)
    return String(isUSD ? Math.round(value * 100) / 100 : Math.round(value))
  }
  return {
    coins,
    money,
    count: Number.parseInt(coins, 10) || 0,
    coinToUSD,
    setCoins: (text: string) => {
      const count = Number.parseInt(text, 10)
      setTexts({ coins: text, money: count > 0 ? moneyText(count) : '' })
    },
    setMoney: (text: string) => {
      const value = typedDecimal(text)
      setTexts({ money: text, coins: value > 0 ? String(moneyToCoins(value, currency)) : '' })
    },
  }
}

type SaleEntry = ReturnType<typeof useSaleEntry>

function SaleFields({ entry: { coins, money, count, coinToUSD, setCoins, setMoney } }: { entry: SaleEntry }) {
  const t = useText('screens')
  const { isUSD, beansLabel, unitFlag } = useCurrency()
  return (
    <>
      <FormField
        kind="decimal"
        label={`${t('creatorHub.coinDealer.transferModal.amountLabel')} (${beansLabel} ${unitFlag})`}
        placeholder={isUSD ? 'e.g. 10' : 'e.g. 500'}
        value={money}
        onChange={setMoney}
      />
      <FormField
        kind="digits"
        label={t('creatorHub.coinDealer.transferModal.coinsLabel')}
        placeholder="e.g. 500"
        right={<CoinIcon size={18} />}
        value={coins}
        onChange={setCoins}
      />
      {count > 0 && (
        <Text style={styles.hint}>
          ≈ {formatNumber(count)} <CoinIcon size={13} /> = <BeanAmount sell value={count * coinToUSD} size={13} />
        </Text>
      )}
    </>
  )
}

type PackageChipsProps = { packages: readonly DealerPackage[]; value: string; onChange: (id: string) => void }

function PackageChips({ packages, value, onChange }: PackageChipsProps) {
  const t = useText('screens')
  return (
    <View style={styles.packages}>
      <Text style={styles.hint}>{t('creatorHub.coinDealer.transferModal.linkPackage')} (optional)</Text>
      <View style={styles.chips}>
        <Tabs
          look="chips"
          items={[
            { key: NONE, label: t('common:labels.none') },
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

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  packages: { gap: spacing.xs },
  // They bring the same distance along.
  chips: { marginHorizontal: -spacing.md },
  hint: { ...typography.sm, color: colors.textSecondary },
})
