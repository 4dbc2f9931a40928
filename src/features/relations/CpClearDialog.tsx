import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FrescoImage } from '@/ui/FrescoImage'
import { Sheet } from '@/ui/Sheet'
import { spacing, typography } from '@/ui/theme'
import { CpPairAvatar } from './CpPairAvatar'
import { CP, CP_CENTER_OWN } from './cpArt'

type CpClearDialogProps = {
  visible: boolean
  message: string
  myAvatar?: string | null
  partnerAvatar?: string | null
  /** Their end is on its way: nothing calls it off, but the question can be closed. */
  busy: boolean
  onCancel: () => void
  onConfirm: () => void
}

const SIZE = 80

/** Asked before a couple ends. */
export function CpClearDialog(props: CpClearDialogProps) {
  const { visible, message, myAvatar, partnerAvatar, busy, onCancel, onConfirm } = props
  const t = useText('screens')
  const pair = (
    <CpPairAvatar
      leftAvatar={myAvatar}
      rightAvatar={partnerAvatar}
      size={SIZE}
      gap={-9}
      ringColor="#A6B0BD"
      centre={<FrescoImage source={CP_CENTER_OWN.brokenHeart} resizeMode="contain" style={styles.heart} />}
    />
  )
  return (
    <Sheet visible={visible} kind="card" label={message} crown={{ height: SIZE, node: pair }} onClose={onCancel}>
      <Text style={styles.message}>{message}</Text>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <Button kind="quiet" label={t('cpCenter.cancelCaps', 'İPTAL ET')} disabled={busy} onPress={onCancel} />
        </View>
        <View style={styles.button}>
          <Button kind="danger" label={t('cpCenter.confirmCaps', 'ONAYLA')} busy={busy} onPress={onConfirm} />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  heart: { width: 50, height: 50 },
  message: { ...typography.bodyLg, paddingTop: SIZE / 2 + spacing.sm, textAlign: 'center', color: CP.text },
  buttons: { flexDirection: 'row', gap: spacing.md, paddingTop: spacing.xl },
  button: { flex: 1 },
})
