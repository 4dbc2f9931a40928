import { StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from './Icon'
import { colors, paragraph, radius, spacing, typography } from './theme'

const tones = {
  info: { color: colors.primary, borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  success: { color: colors.success, borderColor: colors.success, backgroundColor: colors.successFade },
  warning: { color: colors.warning, borderColor: colors.warningBorder, backgroundColor: colors.warningFade },
}

type NoteBoxProps = { text: string; icon?: IconName; tone?: keyof typeof tones }

/** What people should know before they go on. */
export function NoteBox({ text, icon = 'information-circle-outline', tone = 'info' }: NoteBoxProps) {
  const { color, ...box } = tones[tone]
  return (
    <View style={[styles.box, box]}>
      <Icon name={icon} size={18} color={color} />
      <Text style={styles.text}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: spacing.sm, padding: spacing.md, borderWidth: 1, borderRadius: radius.md },
  text: { ...typography.bodySm, ...paragraph, flex: 1, color: colors.text },
})
