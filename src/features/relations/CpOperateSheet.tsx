import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing } from '@/ui/theme'

type CpOperateSheetProps = {
  visible: boolean
  onClose: () => void
  onUpgrade?: () => void
  cardVisible?: boolean
  /** Without it, the card can be neither hidden nor shown here. */
  onToggleCard?: () => void
  /** Ends the couple, after a question of its own. */
  onUnbind?: () => void
}

/** What somebody can do with one of their couples. Whoever opens it closes it, too. */
export function CpOperateSheet(props: CpOperateSheetProps) {
  const { visible, onClose, onUpgrade, cardVisible = true, onToggleCard, onUnbind } = props
  const t = useText('screens')
  const toggle = cardVisible ? t('cpCenter.cardHide') : t('cpCenter.cardShow')
  const nothing = () => {}
  return (
    <Sheet visible={visible} kind="bottom" label={t('couple.title')} onClose={onClose}>
      <View style={styles.buttons}>
        {onUpgrade && <Button kind="outline" label={t('cpCenter.cardUpgrade')} onPress={onUpgrade} />}
        <Button kind="outline" label={toggle} disabled={!onToggleCard} onPress={onToggleCard ?? nothing} />
        {onUnbind && <Button kind="dangerOutline" label={t('couple.unbind')} onPress={onUnbind} />}
        <Button kind="quiet" label={t('cpCenter.cancelCaps')} onPress={onClose} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({ buttons: { gap: spacing.md, paddingTop: spacing.md } })
