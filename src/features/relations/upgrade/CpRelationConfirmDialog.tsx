import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { radius, shadows, spacing, typography } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { CP, cpFont } from '../cpArt'

type CpRelationConfirmDialogProps = {
  visible: boolean
  title?: string
  /** Keep it until the card has gone. */
  content: string
  busy: boolean
  onCancel: () => void
  onConfirm: () => void
}

/** Asked before a bond changes for coins. */
export function CpRelationConfirmDialog(props: CpRelationConfirmDialogProps) {
  const { visible, content, busy, onCancel, onConfirm } = props
  const t = useText('screens')
  const title = props.title ?? t('cpCenter.tips')
  const cancel = () => {
    if (!busy) onCancel()
  }
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={cancel}>
      <View style={styles.dim}>
        {/* There is a button to go back as well: here screen readers would find it twice. */}
        <Pressable aria-hidden tabIndex={-1} onPress={cancel} style={StyleSheet.absoluteFill} />
        <GradientBox
          role="dialog"
          aria-modal
          aria-label={title}
          colors={CP.confirmCard}
          start={lowerLeft}
          end={upperRight}
          style={styles.card}
        >
          <CpSlotImage slot="relation_confirm_deco" resizeMode="cover" style={styles.deco} />
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <ScrollView style={styles.scroll}>
            <Text style={styles.content}>{content}</Text>
          </ScrollView>
          <View style={styles.buttons}>
            <Answer label={t('cpCenter.cancelCaps')} disabled={busy} onPress={onCancel} />
            <Answer isYes label={t('cpCenter.confirmCaps')} busy={busy} disabled={busy} onPress={onConfirm} />
          </View>
        </GradientBox>
      </View>
    </OverlaySheet>
  )
}

type AnswerProps = { label: string; isYes?: boolean; busy?: boolean; disabled: boolean; onPress: () => void }

/** In the card's own colours, which no other button has. */
const Answer = ({ label, isYes, busy, disabled, onPress }: AnswerProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-busy={busy}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.answer, isYes && styles.yes, (pressed || disabled) && styles.faint]}
  >
    {busy ? <ActivityIndicator color={CP.confirmText} /> : <Text style={styles.label}>{label}</Text>}
  </Pressable>
)

const lowerLeft = { x: 0, y: 1 }
const upperRight = { x: 1, y: 0 }

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xxl, backgroundColor: CP.dim80 },
  card: {
    width: '100%',
    maxWidth: 340,
    flexShrink: 1,
    gap: spacing.md,
    padding: spacing.xl,
    borderRadius: radius.xl,
    ...shadows.glowMagenta,
  },
  deco: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 116,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  title: { ...typography.h2, textAlign: 'center', color: CP.confirmText },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { ...typography.body, fontWeight: cpFont.medium, textAlign: 'center', color: CP.confirmText },
  buttons: { flexDirection: 'row', gap: spacing.md, paddingTop: spacing.xs },
  answer: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: CP.confirmText,
    borderRadius: radius.pill,
  },
  yes: { borderColor: CP.white, backgroundColor: CP.white },
  label: { ...typography.bodyLg, fontWeight: cpFont.bold, color: CP.confirmText },
  faint: { opacity: 0.6 },
})
