import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormPage } from '@/ui/forms/FormPage'
import { FormSection } from '@/ui/forms/FormSection'
import { colors, gradients, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useRest } from '@/ui/useRest'
import { fmtDateTime, typeLabel } from '../partyTexts'
import { Coins, FeeText } from './FeeText'
import { PosterBox } from './PosterBox'
import { usePartyDraft } from './partyDraft'
import { type FormRules, hoursIn, typeIn } from './partyForm'
import { usePublishing } from './publishing'

type PosterStepProps = { rules: FormRules; reload: () => unknown }

/** How the party looks, and what it costs. */
export function PosterStep({ rules, reload }: PosterStepProps) {
  const t = useText('liveRoom')
  return (
    <FormPage foot={<PublishButton rules={rules} reload={reload} />}>
      <FormSection isRequired title={t('partySquare.posterTitle')}>
        <PosterBox rules={rules} />
      </FormSection>
      <Summary rules={rules} />
    </FormPage>
  )
}

function PublishButton({ rules, reload }: PosterStepProps) {
  const t = useText('liveRoom')
  const { publish, busy } = usePublishing(rules, reload)
  const fee = usePartyDraft((draft) => typeIn(draft, rules)?.fee ?? 0)
  const hasPoster = usePartyDraft(({ poster }) => poster !== null)
  const isPublished = usePartyDraft(({ state }) => state === 'published')
  return (
    <View collapsable={false} style={useRest()}>
      <Button
        label={fee > 0 ? t('partySquare.publishFee', { fee: grouped(fee) }) : t('partySquare.publish')}
        colors={gradients.magentaDeep}
        busy={busy || isPublished}
        disabled={!hasPoster}
        onPress={publish}
      />
    </View>
  )
}

function Summary({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const type = usePartyDraft((draft) => typeIn(draft, rules))
  const startAt = usePartyDraft((draft) => draft.startAt)
  const hours = usePartyDraft((draft) => hoursIn(draft, rules))
  const { yuvoCoins } = useWallet()
  const time = `${fmtDateTime(startAt ?? undefined)} · ${t('partySquare.hours', { n: hours })}`
  return (
    <View style={styles.box}>
      <Row label={t('partySquare.typeTitle')}>
        <Text style={styles.value}>{typeLabel(t, type?.key)}</Text>
      </Row>
      <Row label={t('partySquare.timeTitle')}>
        <Text style={styles.value}>{time}</Text>
      </Row>
      <Row label={t('partySquare.feeTitle')}>
        <FeeText fee={type?.fee ?? 0} />
      </Row>
      <Row label={t('partySquare.balance')}>
        <Coins amount={yuvoCoins} />
      </Row>
      <Text style={styles.note}>{t('partySquare.reviewNote')}</Text>
    </View>
  )
}

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    {children}
  </View>
)

const styles = StyleSheet.create({
  box: {
    gap: spacing.md,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.md },
  label: { ...typography.body, color: colors.textSecondary },
  value: {
    ...typography.body,
    flexShrink: 1,
    textAlign: 'right',
    fontWeight: typography.weight.semibold,
    color: colors.text,
  },
  note: { ...typography.bodySm, ...paragraph, color: colors.textSecondary },
})
