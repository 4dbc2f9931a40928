import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { SendButton } from '../composer/ComposerBar'
import { formatVoiceDuration } from '../messages/messageTimes'
import type { VoiceClip } from './voiceRecorder'

type Props = { clip: VoiceClip; onDiscard: () => void; onSend: () => void }

/** A recorded clip, in place of the text field until it is sent or thrown away. */
export function PendingVoice({ clip, onDiscard, onSend }: Props) {
  const t = useText('common')
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label={t('buttons.delete')} hitSlop={spacing.s6} onPress={onDiscard}>
        <Icon name="trash-outline" size={22} color={colors.error} />
      </Pressable>
      <View style={styles.clip}>
        <Icon name="mic" size={18} color={colors.accent} />
        <Text style={styles.length}>{formatVoiceDuration(clip.duration)}</Text>
      </View>
      <SendButton onSend={onSend} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
  },
  clip: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  length: { ...typography.body, color: colors.text, fontVariant: ['tabular-nums'] },
})
