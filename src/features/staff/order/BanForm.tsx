import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { keptAWhile } from '@/core/queryClient'
import { sendOnce } from '@/core/sendOnce'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/dialog'
import { FormField } from '@/ui/FormField'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { useHoldSheet } from '@/ui/useHoldSheet'
import { NumberField } from '../NumberField'
import { StaffChips } from '../StaffChips'
import { type BanDraft, banLengths, banProblem, titlesOf } from './banChecks'
import { banName, changeBan, endBan } from './banDrafts'
import { EvidencePicks } from './EvidencePicks'
import { getBanCategories, modAddBanEvidence, modBanUser } from './moderationApi'
import type { Order } from './OrderSheet'

const LONGEST_NOTE = 4000

type BanFormProps = {
  order: Order
  ban: BanDraft
  onBanned: () => void
}

/** Why, for how long, and what the staff should know about it. */
export function BanForm({ order, ban, onBanned }: BanFormProps) {
  const t = useText('liveRoom')
  const { userId, maxBanDays: max } = order
  const topics = useQuery({ ...keptAWhile, queryKey: ['mod', 'topics'], queryFn: getBanCategories })
  const titles = titlesOf(topics.data ?? [], ban)
  const isNoteNeeded = titles.find(({ key }) => key === ban.title)?.needsDetail === true
  const set = (change: Partial<BanDraft>) => changeBan(userId, change)
  const [isPicking, setPicking] = useState(false)
  const days = Number(ban.days)

  const { run, busy } = useAction({
    send: () => sendBan(userId, ban),
    done: (hasEvidence) => {
      onBanned()
      dialog.tell({
        title: t('mod.done'),
        message: t(hasEvidence ? 'mod.banned' : 'mod.banEvidenceFailed'),
        tone: hasEvidence ? 'success' : 'warning',
      })
    },
    failed: (error) => dialog.fail(error, { title: t('mod.failed'), icon: 'alert-circle-outline', withCode: false }),
  })
  useHoldSheet(busy)
  const submit = () => {
    const problem = banProblem(ban, topics.data ?? [], max)
    if (!problem) return run()
    dialog.tell({ title: t('mod.failed'), message: t(`mod.${problem}`, { max: max ?? 0 }), tone: 'warning' })
  }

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
        label={t('mod.banDurationLabel', 'Süre')}
        placeholder={
          max ? t('mod.banCustomDaysLimitedPh', { max }) : t('mod.banCustomDaysPh', 'Özel gün sayısı (örn. 14)')
        }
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
          ? t('mod.banDurationHint', '{{days}} gün sonra otomatik açılır.', { days })
          : max
            ? t('mod.banLimitHint', { max })
            : t('mod.banPermanentHint', 'Süresiz: yetkili kaldırana kadar banlı kalır.')}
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

      <View style={styles.buttons}>
        <View style={styles.button}>
          <Button kind="quiet" label={t('room.cancel')} disabled={busy} onPress={() => endBan(userId)} />
        </View>
        <View style={styles.button}>
          <Button kind="danger" label={t('mod.banConfirm')} busy={busy} disabled={isPicking} onPress={submit} />
        </View>
      </View>
    </View>
  )
}

/** Whether all has arrived. Without the evidence, the ban stands. */
async function sendBan(userId: string, { topic, title, note, days, evidence }: BanDraft): Promise<boolean> {
  await sendOnce(banName(userId), () =>
    modBanUser(userId, { category: topic, titleKey: title, detail: note.trim(), duration: Number(days) }),
  )
  if (evidence.length === 0) return true
  return modAddBanEvidence(userId, evidence).then(
    () => true,
    () => false,
  )
}

const lengthText = (days: number, t: ReturnType<typeof useText<'liveRoom'>>): string =>
  days ? t(`mod.banDay${days}`, `${days} gün`) : t('mod.banPermanent', 'Süresiz')

const styles = StyleSheet.create({
  form: { gap: spacing.sm },
  label: { ...typography.caption, color: colors.textSecondary },
  hint: { ...typography.sm, color: colors.textMuted },
  inside: { ...typography.caption, paddingTop: spacing.md, color: colors.warning },
  buttons: { flexDirection: 'row', gap: spacing.sm, paddingTop: spacing.sm },
  button: { flex: 1 },
})
