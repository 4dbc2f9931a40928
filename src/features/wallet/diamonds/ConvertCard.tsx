import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from '../BeanAmount'
import { beansOf, coinsOf, type DiamondWallet, diamondsKey } from '../diamondWallet'
import { convertDiamonds } from '../economyApi'
import { tooFewBeans } from '../payout/payout'
import { useCurrency } from '../useCurrency'
import { useSpend } from '../useSpend'

/** All diamonds at once: as many as the question names, whatever arrives while it is open. */
export function ConvertCard({ wallet }: { wallet: DiamondWallet }) {
  const t = useText('screens')
  const words = useConvertTexts()
  const { diamonds, gain } = wallet
  const failed = { title: t('diamond.conversionFailed'), fallback: t('diamond.conversionFailedDesc') }

  const { run, busy } = useSpend({
    what: ({ diamonds: count }) => `${count} diamonds`,
    short: tooFewBeans(grouped),
    ask: (asked: DiamondWallet) => words.question(asked),
    send: ({ diamonds: count }) => convertDiamonds(count),
    refresh: [diamondsKey],
    done: (_answer, asked) =>
      dialog.tell({ title: t('diamond.converted'), message: words.done(asked), tone: 'success' }),
    failed: (error) => dialog.fail(error, failed),
  })

  if (diamonds <= 0) {
    return (
      <Section title={t('diamond.convertDiamonds')}>
        <StateView icon="diamond-outline" title={t('diamond.noDiamonds')} text={t('diamond.noDiamondsDesc')} />
      </Section>
    )
  }
  return (
    <Section title={t('diamond.convertDiamonds')}>
      <Text style={styles.label}>{t('diamond.amountToConvert')}</Text>
      <Text style={styles.amount}>💎 {grouped(diamonds)}</Text>
      <Text style={styles.label}>{t('diamond.convertAllHint')}</Text>
      {gain !== 'unsaid' && <Preview wallet={wallet} />}
      <Button icon="swap-horizontal-outline" label={t(buttons[gain])} busy={busy} onPress={() => run(wallet)} />
    </Section>
  )
}

const buttons = { beans: 'diamond.convertToUsd', coins: 'diamond.convertToCoins', unsaid: 'diamond.convert' } as const

function Preview({ wallet }: { wallet: DiamondWallet }) {
  const t = useText('screens')
  return (
    <View style={styles.preview}>
      <Text style={styles.previewText}>
        💎 {grouped(wallet.diamonds)} ={' '}
        {wallet.gain === 'beans' ? (
          <Text>
            <BeanAmount value={beansOf(wallet)} size={15} color={colors.success} /> ({t('diamond.withdrawable')})
          </Text>
        ) : (
          <Text>
            <CoinIcon size={15} /> {grouped(coinsOf(wallet))} {t('diamond.coin')} (
            {t('diamond.percent', { percent: wallet.percent })})
          </Text>
        )}
      </Text>
    </View>
  )
}

/** What is asked and what is told name the same amounts. */
function useConvertTexts() {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  return {
    question(wallet: DiamondWallet): Question {
      const amount = grouped(wallet.diamonds)
      const messages = {
        beans: () => t('diamond.convertConfirmDesc', { amount, usd: formatBeans(beansOf(wallet)) }),
        coins: () => t('diamond.convertConfirmDescCoins', { amount, coins: grouped(coinsOf(wallet)) }),
        unsaid: () => t('diamond.convertConfirm', { amount }),
      }
      return {
        title: t('diamond.confirmConversion'),
        message: messages[wallet.gain](),
        icon: 'swap-horizontal-outline',
        yes: t('diamond.convert'),
        no: t('diamond.cancel'),
      }
    },
    done(wallet: DiamondWallet): string {
      const messages = {
        beans: () => t('diamond.convertedSuccess', { amount: grouped(wallet.diamonds) }),
        coins: () => t('diamond.convertedSuccessCoins', { coins: grouped(coinsOf(wallet)) }),
        unsaid: () => t('diamond.convertSuccess'),
      }
      return messages[wallet.gain]()
    },
  }
}

const styles = StyleSheet.create({
  label: { ...typography.sm, color: colors.textSecondary },
  amount: {
    ...typography.h2,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    overflow: 'hidden',
    color: colors.text,
    backgroundColor: palette.glass.base,
  },
  preview: { padding: spacing.md, borderRadius: radius.md, backgroundColor: colors.successFade },
  previewText: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.success },
})
