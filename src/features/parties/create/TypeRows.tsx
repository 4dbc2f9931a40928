import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { typeLabel } from '../partyTexts'
import { FeeText } from './FeeText'
import { changeDraft, isLocked, usePartyDraft } from './partyDraft'
import { type FormRules, typeIn } from './partyForm'

/** What kind of party it is, and what each of them costs. */
export function TypeRows({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const chosen = usePartyDraft((draft) => typeIn(draft, rules)?.key)
  const disabled = usePartyDraft(isLocked)
  return (
    <View role="radiogroup" aria-label={t('partySquare.typeTitle')} style={styles.rows}>
      {rules.types.map(({ key, fee }) => {
        const isChosen = key === chosen
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={isChosen}
            disabled={disabled}
            onPress={() => changeDraft({ type: key })}
            style={({ pressed }) => [
              styles.row,
              isChosen && styles.chosen,
              pressed && styles.pressed,
              disabled && styles.inert,
            ]}
          >
            <Icon
              name={isChosen ? 'radio-button-on' : 'radio-button-off'}
              size={20}
              color={isChosen ? colors.primary : colors.textMuted}
            />
            <Text style={styles.label}>{typeLabel(t, key)}</Text>
            <FeeText fee={fee} />
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  rows: { gap: spacing.sm },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  inert: { opacity: 0.6 },
  label: { ...typography.bodyLg, flex: 1, color: colors.text },
})
