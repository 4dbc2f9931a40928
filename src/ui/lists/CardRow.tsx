import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { CountBadge } from '../CountBadge'
import { circle } from '../circle'
import { withAlpha } from '../colorMath'
import { Icon } from '../Icon'
import { colors, palette, sentence, spacing, typography } from '../theme'
import type { Action } from './ActionList'
import { actionColor, toneColors } from './actionColor'

/** One row of a framed list: it leads somewhere, or is one of several to choose from. */
export function CardRow({ isCalm = false, ...item }: Action & { isCalm?: boolean }) {
  const { label, checked, count = 0, busy, disabled, run } = item
  const isInert = busy || disabled || !run
  const leadsOn = !isInert && checked === undefined && item.chevron !== false
  return (
    <Pressable
      role={checked !== undefined ? 'radio' : run || busy || disabled ? 'button' : undefined}
      aria-checked={checked}
      aria-busy={busy}
      // Otherwise it is read out as it stands there, with what waits.
      aria-label={busy ? label : undefined}
      disabled={isInert}
      onPress={run}
      style={styles.row}
    >
      {({ pressed }) => (
        <View style={[styles.line, isCalm && styles.calm, pressed && styles.pressed, disabled && styles.dim]}>
          <Lead {...item} isCalm={isCalm} />
          <Words {...item} />
          <CountBadge count={count} />
          {leadsOn && <Icon name="chevron-forward" size={18} color={colors.textMuted} />}
          {checked !== undefined && (
            // Keeps its place, so that what stands before it is in line.
            <View style={styles.mark}>
              {checked && <Icon name="checkmark-circle" size={22} color={colors.primary} />}
            </View>
          )}
        </View>
      )}
    </Pressable>
  )
}

function Lead({ icon, emoji, checked, isCalm, ...item }: Action & { isCalm: boolean }) {
  const usual = isCalm && !checked ? colors.textSecondary : colors.primary
  const color = actionColor(item) ?? usual
  if (emoji) return <Text style={[styles.badge, styles.emoji]}>{emoji}</Text>
  if (!icon) return null
  if (isCalm) return <Icon name={icon} size={22} color={color} />
  return (
    <View style={[styles.badge, { backgroundColor: withAlpha(color, 0.14) }]}>
      <Icon name={icon} size={20} color={color} />
    </View>
  )
}

function Words({ label, text, value, valueTone, tone, busy }: Action) {
  const color = tone && { color: toneColors[tone] }
  return (
    <>
      <View style={styles.words}>
        {busy ? (
          <ActivityIndicator size={20} color={colors.primary} />
        ) : (
          <Text style={[styles.label, color, tone === 'danger' && styles.bold]}>{label}</Text>
        )}
        {text && <Text style={styles.text}>{text}</Text>}
      </View>
      {value && <Text style={[styles.value, valueTone && { color: toneColors[valueTone] }]}>{value}</Text>}
    </>
  )
}

const styles = StyleSheet.create({
  row: { backgroundColor: colors.surface },
  line: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.md },
  calm: { minHeight: 56, paddingHorizontal: spacing.lg },
  pressed: { backgroundColor: palette.glass.base },
  dim: { opacity: 0.5 },
  badge: { ...circle(40), alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: 22, lineHeight: 40, textAlign: 'center', backgroundColor: palette.glass.base },
  // Arabic labels begin here, too.
  words: { flex: 1, alignItems: 'flex-start' },
  label: { ...typography.bodyLg, color: colors.text },
  bold: { fontWeight: typography.weight.semibold },
  text: { ...typography.sm, ...sentence, color: colors.textSecondary },
  // Addresses can be long. The label keeps enough room for a word.
  value: { ...typography.body, maxWidth: '64%', color: colors.textMuted, textAlign: 'right' },
  mark: { width: 22, height: 22 },
})
