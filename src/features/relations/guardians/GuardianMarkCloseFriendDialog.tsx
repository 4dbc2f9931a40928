import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { paragraph, spacing, typography } from '@/ui/theme'
import { ConfidantSeatPreview } from './ConfidantSeatPreview'
import { GuardianTierCard, type GuardianTierCardProps } from './GuardianTierCard'
import { GD } from './guardianLook'
import { useConfidantTexts } from './useConfidantTexts'

type GuardianMarkCloseFriendDialogProps = {
  visible: boolean
  onClose: () => void
  onConfirm: () => void
  busy: boolean
  card: Pick<GuardianTierCardProps, 'title' | 'level' | 'avatar' | 'name' | 'valueText'>
  /** The viewer's present confidant, if that is somebody else. */
  replaceName?: string
}

/** What a confidant is, before somebody is asked to be one. */
export function GuardianMarkCloseFriendDialog(props: GuardianMarkCloseFriendDialogProps) {
  const { visible, onClose, onConfirm, busy, card, replaceName } = props
  const t = useText('screens')
  const { word, mark, rules } = useConfidantTexts()
  return (
    <Sheet
      visible={visible}
      kind="card"
      title={mark}
      busy={busy}
      footer={
        <>
          <Button label={mark} colors={GD.applyBtn} busy={busy} onPress={onConfirm} />
          {replaceName && <Text style={styles.note}>{t('guardian.confidantReplace', { name: replaceName })}</Text>}
        </>
      }
      onClose={onClose}
    >
      <View style={styles.content}>
        {rules.map((rule) => (
          <Text key={rule} style={styles.rule}>
            {rule}
          </Text>
        ))}
        <ConfidantSeatPreview avatar={card.avatar} />
        <View style={styles.card}>
          <GuardianTierCard {...card} tag={word} />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: spacing.s6 },
  rule: { ...typography.bodySm, ...paragraph, color: GD.sheetTextSoft },
  card: { alignItems: 'center', paddingTop: spacing.lg },
  note: { ...typography.sm, paddingTop: spacing.sm, textAlign: 'center', color: GD.sheetTextSoft },
})
