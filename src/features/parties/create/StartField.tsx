import { StyleSheet, Text, View } from 'react-native'
import { serverNow } from '@/core/serverClock'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { pickDate } from '@/ui/forms/pickDate'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { fmtDateTime } from '../partyTexts'
import { changeDraft, isLocked, usePartyDraft } from './partyDraft'
import { type FormRules, problemText, proposedStart, START_STEP, startLimits, startProblem } from './partyForm'

const TEN_SECONDS = 10_000

/** When it begins. While people think about it, the earliest possible time goes on. */
export function StartField({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const now = useNow(TEN_SECONDS)
  const startAt = usePartyDraft((draft) => draft.startAt)
  const disabled = usePartyDraft(isLocked)
  const problem = disabled ? null : startProblem(startAt, now, rules)
  const { min, max } = startLimits(now, rules)

  async function ask() {
    const opened = serverNow()
    const limits = startLimits(opened, rules)
    const date = await pickDate({
      title: t('partySquare.timeTitle'),
      value: new Date(startAt ?? proposedStart(opened, rules)),
      min: new Date(limits.min),
      max: new Date(limits.max),
      minutes: START_STEP,
    })
    if (date) changeDraft({ startAt: date.getTime() })
  }

  return (
    <View style={styles.field}>
      <FormField
        left={<Icon name="calendar-outline" size={18} color={colors.textSecondary} />}
        placeholder={t('partySquare.pickDate')}
        value={startAt === null ? '' : fmtDateTime(startAt)}
        error={problem ? problemText(t, problem, rules) : undefined}
        disabled={disabled}
        onPress={ask}
      />
      {!problem && (
        <Text style={styles.hint}>{t('partySquare.timeHint', { min: fmtDateTime(min), max: fmtDateTime(max) })}</Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: spacing.s6 },
  hint: { ...typography.caption, color: colors.textSecondary },
})
