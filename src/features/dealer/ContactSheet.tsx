import type { Dealer, DealerPackage } from '@protocol/dealer'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { ContactRows } from '@/features/wallet/dealers/ContactRows'
import { contactChannels } from '@/features/wallet/dealers/contactChannels'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'

export type ContactQuestion = { dealer: Dealer; pack: DealerPackage }

/** How to reach a dealer about one of their packages. */
export function ContactSheet({ question, answer, ...sheet }: { question: ContactQuestion } & QuestionSheetProps<true>) {
  const t = useText('screens')
  const { dealer, pack } = question
  const channels = contactChannels(dealer.coindealerInfo?.contactMethods)
  const close = () => answer(null)
  return (
    <Sheet
      {...sheet}
      kind="bottom"
      title={
        dealer.username ? t('dealerProfile.contactName', { username: dealer.username }) : t('dealerProfile.contactThis')
      }
      footer={<Button kind="quiet" label={t('dealerProfile.cancel')} onPress={close} />}
      onClose={close}
    >
      <View style={styles.content}>
        <Text style={styles.pack}>
          <CoinIcon size={15} />{' '}
          {t('creatorHub.coinDealer.coinCount', { count: pack.coins, coins: grouped(pack.coins) })}
          {'  ·  '}
          <BeanAmount sell value={pack.priceUSD} size={14} />
          {numberOf(pack.discountPercent)
            ? `  ·  ${t('dealerProfile.discountOff', { percent: pack.discountPercent })}`
            : ''}
        </Text>
        <Text style={styles.hint}>{t('dealerProfile.contactHint')}</Text>
        {channels.length === 0 ? (
          <Text style={styles.hint}>{t('dealerProfile.noContactInfo')}</Text>
        ) : (
          <ContactRows channels={channels} />
        )}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: spacing.sm },
  pack: {
    ...typography.body,
    alignSelf: 'center',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.pill,
    overflow: 'hidden',
    color: colors.text,
    textAlign: 'center',
    backgroundColor: colors.primaryFade,
  },
  hint: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
})
