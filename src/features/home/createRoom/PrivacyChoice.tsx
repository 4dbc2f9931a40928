import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type PrivacyChoiceProps = { isPublic: boolean; onChange: (isPublic: boolean) => void }

export function PrivacyChoice({ isPublic, onChange }: PrivacyChoiceProps) {
  const t = useText('liveRoom')
  const choices = [
    { value: true, label: t('room.createPublic'), icon: 'globe-outline' },
    { value: false, label: t('room.createPrivate'), icon: 'lock-closed-outline' },
  ] as const

  return (
    <View role="radiogroup" aria-label={t('room.privacy')} style={styles.row}>
      {choices.map(({ value, label, icon }) => {
        const isChosen = value === isPublic
        return (
          <Pressable
            key={icon}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChange(value)}
            style={({ pressed }) => [styles.choice, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Icon name={icon} size={20} color={isChosen ? colors.primary : colors.textSecondary} />
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  choice: {
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  label: { ...typography.body, color: colors.textSecondary },
  chosenLabel: { color: colors.text, fontWeight: typography.weight.bold },
})
