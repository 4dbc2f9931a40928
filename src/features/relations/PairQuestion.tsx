/*
 * Asks a yes-or-no question on a card sheet, with the two faces and an icon as its crown. The
 * caller owns the state: this component only reports a press through onCancel or onConfirm and
 * never hides itself, so the caller has to turn `visible` off.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Button, type ButtonProps } from '@/ui/Button'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing, typography } from '@/ui/theme'
import { CpPairAvatar } from './CpPairAvatar'
import { CP } from './cpArt'

type PairQuestionProps = {
  visible: boolean
  message: string
  myAvatar?: string | null
  partnerAvatar?: string | null
  /** Between the two. */
  icon: string
  /**
   * Only the label is open to the caller; the quiet look is set after the spread.
   */
  no: Pick<ButtonProps, 'label'>
  yes: Pick<ButtonProps, 'label' | 'kind' | 'colors'>
  /** It is on its way, and nothing calls it off. */
  busy: boolean
  onCancel: () => void
  onConfirm: () => void
}

/**
 * Sets the faces, the crown's height and the space above the message together. At 80 the message
 * starts 40 plus spacing.sm down, so change the size here and not in one of those places.
 */
const SIZE = 80

/** Asked before something between two people ends. */
export function PairQuestion(props: PairQuestionProps) {
  const { visible, message, myAvatar, partnerAvatar, icon, no, yes, busy, onCancel, onConfirm } = props
  const pair = (
    <CpPairAvatar
      leftAvatar={myAvatar}
      rightAvatar={partnerAvatar}
      size={SIZE}
      gap={-9}
      ringColor="#A6B0BD"
      centre={<FrescoImage source={icon} resizeMode="contain" style={styles.icon} />}
    />
  )
  // Closing the sheet counts as a no, since both lead to onCancel. While busy, the no button is
  // disabled and the sheet itself is told.
  return (
    <Sheet
      visible={visible}
      kind="card"
      label={message}
      busy={busy}
      crown={{ height: SIZE, node: pair }}
      onClose={onCancel}
    >
      <Text style={styles.message}>{message}</Text>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <Button {...no} kind="quiet" disabled={busy} onPress={onCancel} />
        </View>
        <View style={styles.button}>
          <Button {...yes} busy={busy} onPress={onConfirm} />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  icon: { width: 50, height: 50 },
  message: { ...typography.bodyLg, paddingTop: SIZE / 2 + spacing.sm, textAlign: 'center', color: CP.text },
  buttons: { flexDirection: 'row', gap: spacing.md, paddingTop: spacing.xl },
  button: { flex: 1 },
})
