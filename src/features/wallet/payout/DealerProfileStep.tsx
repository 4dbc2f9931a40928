import type { Dealer } from '@protocol/dealer'
import { StyleSheet, Text, View } from 'react-native'
import { stillThere } from '@/core/stillThere'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormPage } from '@/ui/forms/FormPage'
import { Icon, type IconName } from '@/ui/Icon'
import { Section } from '@/ui/Section'
import { type LoadState, StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { ContactRows } from '../dealers/ContactRows'
import { contactChannels } from '../dealers/contactChannels'
import { DealerHead } from '../dealers/DealerHead'
import { type Payer, payers } from './payout'

type DealerProfileStepProps = {
  /** Null: there is no such dealer. */
  query: LoadState & { data: Dealer | null | undefined }
  payer: Payer
  onSend: () => void
}

/** Who the dealer is, and how to agree with them outside the app. */
export function DealerProfileStep({ query, payer, onSend }: DealerProfileStepProps) {
  const t = useText('screens')
  const dealer = stillThere(query)
  if (dealer === undefined) return <StateView query={query} failed={t('withdraw.failedLoadDealer')} />
  if (!dealer) return <StateView icon="person-remove-outline" title={t('withdraw.dealerNotFound')} />
  const channels = contactChannels(dealer.coindealerInfo?.contactMethods)
  const { color, gradient } = payers[payer]
  return (
    <FormPage
      foot={
        <>
          <Button icon="swap-horizontal" label={t('withdraw.send')} colors={gradient} onPress={onSend} />
          <Text style={styles.hint}>{t('withdraw.enterAgreedAmount')}</Text>
        </>
      }
    >
      <DealerHead dealer={dealer} />
      <Section title={t('withdraw.howItWorks')}>
        <Way icon="hand-left-outline" color={color} text={t('withdraw.step1')} />
        <Way icon="chatbubble-ellipses-outline" color={color} text={t('withdraw.step2')} />
      </Section>
      <Section title={t('withdraw.contact')}>
        {channels.length === 0 ? (
          <Way icon="call-outline" color={colors.textMuted} text={t('withdraw.noContactInfo')} />
        ) : (
          <ContactRows channels={channels} />
        )}
      </Section>
    </FormPage>
  )
}

const Way = ({ icon, color, text }: { icon: IconName; color: string; text: string }) => (
  <View style={styles.way}>
    <Icon name={icon} size={18} color={color} />
    <Text style={styles.text}>{text}</Text>
  </View>
)

const styles = StyleSheet.create({
  hint: { ...typography.sm, paddingTop: spacing.xs, textAlign: 'center', color: colors.textMuted },
  way: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  text: { ...typography.body, flex: 1, color: colors.text },
})
