/*
 * Draws the form for a ban and, as a separate component, the buttons that submit or drop it. The
 * draft comes in from outside, and topic, days, title and note write their changes back through
 * changeBan under the user's id, so the form holds no state of its own. Both components need the
 * same useBan result: picking evidence in the form reports through setPicking, and isPicking then
 * disables the confirm button.
 */
import { StyleSheet, Text, View } from 'react-native'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { NumberField } from '../NumberField'
import { StaffChips } from '../StaffChips'
import { type BanDraft, banLengths, titlesOf } from './banChecks'
import { changeBan, endBan } from './banDrafts'
import { EvidencePicks } from './EvidencePicks'
import type { Order } from './OrderSheet'
import type { useBan } from './useBan'

const LONGEST_NOTE = 4000

type BanFormProps = {
  order: Order
  ban: BanDraft
  banning: ReturnType<typeof useBan>
}

/** Why, for how long, and what the staff should know about it. */
export function BanForm({ order: { userId, maxBanDays: max }, ban, banning }: BanFormProps) {
  const t = useText('liveRoom')
  const { topics, busy, setPicking } = banning
  const titles = titlesOf(topics.data ?? [], ban)
  // A title may demand a note. That changes the label of the note field; the form itself doesn't
  // hold back a submit. Comparing with true also covers the case that no title is picked and find
  // gives undefined.
  const isNoteNeeded = titles.find(({ key }) => key === ban.title)?.needsDetail === true
  // Takes just the fields that change. Picking a topic also empties the title in the same step,
  // because the titles on offer depend on the topic and the old one may not be among the new.
  const set = (change: Partial<BanDraft>) => changeBan(userId, change)
  // The draft keeps the days as text. An empty field gives 0 and text that is no number gives NaN;
  // neither is above 0, so the hint then names the limit or, without one, says the ban is
  // permanent. '7' gives the hint for 7 days.
  const days = Number(ban.days)

  // Among the presets a length of 0 is written as '', so choosing it and emptying the field by
  // hand leave the same draft. Titles can't be chosen before a topic, and a hint stands in their
  // place until then.
  return (
    <View style={styles.form}>
      <Text style={styles.label}>{t('mod.banTopicLabel')}</Text>
      {topics.data ? (
        <StaffChips
          name={t('mod.banTopicLabel')}
          items={topics.data.map(({ key, label = key }) => ({ key, label }))}
          value={ban.topic}
          onChange={(topic) => set({ topic, title: '' })}
        />
      ) : (
        <StateView query={topics} />
      )}

      <NumberField
        label={t('mod.banDurationLabel')}
        placeholder={max ? t('mod.banCustomDaysLimitedPh', { max }) : t('mod.banCustomDaysPh')}
        value={ban.days}
        onChange={(text) => set({ days: text })}
        max={max ?? 9999}
        presets={banLengths(max).map((length) => ({
          value: length ? String(length) : '',
          label: lengthText(length, t),
        }))}
      />
      <Text style={styles.hint}>
        {days > 0
          ? t('mod.banDurationHint', { count: days })
          : max
            ? t('mod.banLimitHint', { max })
            : t('mod.banPermanentHint')}
      </Text>

      <Text style={styles.inside}>{t('mod.banInternalHeader')}</Text>
      <Text style={styles.label}>{t('mod.banTitleLabel')}</Text>
      {ban.topic ? (
        <StaffChips
          name={t('mod.banTitleLabel')}
          items={titles.map(({ key, label = key }) => ({ key, label }))}
          value={ban.title}
          onChange={(title) => set({ title })}
        />
      ) : (
        <Text style={styles.hint}>{t('mod.banTitlePickTopicFirst')}</Text>
      )}
      <FormField
        kind="lines"
        label={t(isNoteNeeded ? 'mod.banNoteRequiredLabel' : 'mod.banDetailLabel')}
        placeholder={t('mod.banDetailPh')}
        max={LONGEST_NOTE}
        value={ban.note}
        onChange={(note) => set({ note })}
      />
      <EvidencePicks userId={userId} files={ban.evidence} disabled={busy} onPicking={setPicking} />
    </View>
  )
}

/** They stay in view below the form, however long it is. */
export function BanButtons({
  userId,
  banning: { busy, isPicking, submit },
}: Pick<BanFormProps, 'banning'> & { userId: string }) {
  const t = useText('liveRoom')
  // While the ban is being sent, cancelling is disabled, so this button can't end the draft in the
  // middle of it. While evidence is being picked, just the confirm button is disabled and
  // cancelling stays possible.
  return (
    <View style={styles.buttons}>
      <View style={styles.button}>
        <Button kind="quiet" label={t('room.cancel')} disabled={busy} onPress={() => endBan(userId)} />
      </View>
      <View style={styles.button}>
        <Button kind="danger" label={t('mod.banConfirm')} busy={busy} disabled={isPicking} onPress={submit} />
      </View>
    </View>
  )
}

/**
 * A length of 0 stands for no end: 0 gives the permanent text, 7 the text for 7 days.
 */
const lengthText = (days: number, t: Translate<'liveRoom'>): string =>
  days ? t('mod.banDays', { count: days }) : t('mod.banPermanent')

/**
 * The warning colour sets the heading of the internal part apart from the fields above it. With
 * flex 1 on each, the two buttons share the row equally, however long their labels are.
 */
const styles = StyleSheet.create({
  form: { gap: spacing.sm },
  label: { ...typography.caption, color: colors.textSecondary },
  hint: { ...typography.sm, color: colors.textMuted },
  inside: { ...typography.caption, paddingTop: spacing.md, color: colors.warning },
  buttons: { flexDirection: 'row', gap: spacing.sm },
  button: { flex: 1 },
})
