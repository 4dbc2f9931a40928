import { StyleSheet, Text, View } from 'react-native'
import { roomLayers } from '@/features/visit/roomLayers'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { colors, palette, spacing, typography } from '@/ui/theme'

/** Before the first video, and after the last. */
export function EmptyStage({ isController, onClose }: { isController: boolean; onClose: () => void }) {
  const t = useText('liveRoom')
  const common = useText('common')
  return (
    <View style={styles.box}>
      <Icon name="logo-youtube" size={44} color={palette.ruby.base} />
      <Text style={styles.text}>{t(isController ? 'video.emptyHost' : 'video.emptyViewer')}</Text>
      {isController && (
        <Button
          icon="add"
          label={t('video.chooseTitle')}
          onPress={() => roomLayers.open('videoChoose', { mode: 'play' })}
        />
      )}
      <View style={styles.close}>
        <IconButton isPlain icon="close" label={common('buttons.close')} onPress={onClose} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm, paddingHorizontal: spacing.xxl },
  text: { ...typography.body, textAlign: 'center', color: colors.textSecondary },
  close: { position: 'absolute', top: 0, right: 0 },
})
