import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing, typography } from '@/ui/theme'
import { useCpAssetUrl } from '../cpAssets'
import { GD } from './guardianLook'

type GuardianGiftSentDialogProps = {
  visible: boolean
  onClose: () => void
  /** Keep it until the card has gone. */
  message: string
}

/** Says what has been sent, and what comes next. */
export function GuardianGiftSentDialog({ visible, onClose, message }: GuardianGiftSentDialogProps) {
  const t = useText('screens')
  const art = useCpAssetUrl('guardian_gift_sent')
  return (
    <Sheet
      visible={visible}
      kind="card"
      title={t('cpCenter.tips')}
      art={art}
      artRatio={1 / 3}
      footer={<Button label={t('guardian.ok')} colors={GD.applyBtn} onPress={onClose} />}
      onClose={onClose}
    >
      <Text style={styles.message}>{message}</Text>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  message: { ...typography.bodyLg, paddingVertical: spacing.md, textAlign: 'center', color: GD.sheetText },
})
