import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { fmtDateTime, typeLabel } from '../partyTexts'
import { isLocked, usePartyDraft } from './partyDraft'
import { type FormRules, typeIn } from './partyForm'
import { pickPoster } from './pickPoster'

/** The poster as others will see it, or a place for it. */
export function PosterBox({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const uri = usePartyDraft(({ poster }) => poster?.uri)
  const disabled = usePartyDraft(isLocked)
  const { run, busy } = useAction({ send: pickPoster })
  const label = t(uri ? 'partySquare.posterChange' : 'partySquare.posterHint')
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={() => run()}
      style={({ pressed }) => [styles.box, uri !== undefined && styles.filled, pressed && styles.pressed]}
    >
      {uri ? (
        <>
          <FrescoImage source={uri} style={StyleSheet.absoluteFill} />
          <GradientBox colors={shade} style={StyleSheet.absoluteFill} />
          {!disabled && (
            <View style={styles.change}>
              <Icon name="camera-outline" size={14} color={colors.white} />
              <Text style={styles.changeText}>{label}</Text>
            </View>
          )}
          <PosterWords rules={rules} />
        </>
      ) : (
        <View style={styles.empty}>
          <Icon name="image-outline" size={36} color={colors.textSecondary} />
          <Text style={styles.hint}>{label}</Text>
        </View>
      )}
    </Pressable>
  )
}

function PosterWords({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const type = usePartyDraft((draft) => typeIn(draft, rules)?.key)
  const topic = usePartyDraft((draft) => draft.topic.trim())
  const startAt = usePartyDraft((draft) => draft.startAt ?? undefined)
  return (
    <View style={styles.words}>
      <Text style={styles.type}>{typeLabel(t, type)}</Text>
      <Text numberOfLines={2} style={styles.topic}>
        {topic}
      </Text>
      <Text style={styles.time}>{fmtDateTime(startAt)}</Text>
    </View>
  )
}

/** Keeps the words legible on any poster. */
const shade = ['rgba(2,6,10,0)', 'rgba(2,6,10,0.6)', 'rgba(2,6,10,0.95)'] as const

const styles = StyleSheet.create({
  box: {
    aspectRatio: 2,
    overflow: 'hidden',
    justifyContent: 'flex-end',
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: colors.accentBorder,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  filled: { borderStyle: 'solid', borderColor: palette.glass.borderSoft },
  pressed: { opacity: 0.8 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  hint: { ...typography.body, color: colors.textSecondary },
  change: {
    position: 'absolute',
    top: spacing.sm,
    right: spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderRadius: radius.pill,
    backgroundColor: colors.overlay,
  },
  changeText: { ...typography.caption, color: colors.white },
  words: { padding: spacing.md },
  type: { ...typography.caption, fontWeight: typography.weight.bold, color: colors.accent },
  topic: { ...typography.lg, fontWeight: typography.weight.bold, color: colors.text },
  time: { ...typography.bodySm, color: colors.textSecondary },
})
