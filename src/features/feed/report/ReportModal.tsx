import type { ReportCategory, ReportTarget } from '@protocol/reports'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { onSessionEnd } from '@/core/buses'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Icon, type IconName } from '@/ui/Icon'
import type { AskingSheet } from '@/ui/sheets/askOnSheet'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { createReport } from './reportsApi'

const MAX_LENGTH = 500

const categories = [
  { value: 'spam', text: 'categorySpam', icon: 'megaphone-outline' },
  { value: 'harassment', text: 'categoryHarassment', icon: 'warning-outline' },
  { value: 'hate_speech', text: 'categoryHateSpeech', icon: 'alert-circle-outline' },
  { value: 'violence', text: 'categoryViolence', icon: 'flame-outline' },
  { value: 'nudity', text: 'categoryNudity', icon: 'eye-off-outline' },
  { value: 'inappropriate_content', text: 'categoryInappropriate', icon: 'information-circle-outline' },
  { value: 'scam', text: 'categoryScam', icon: 'shield-outline' },
  { value: 'other', text: 'categoryOther', icon: 'ellipsis-horizontal-outline' },
] as const satisfies readonly { value: ReportCategory; text: string; icon: IconName }[]

type Draft = { category?: ReportCategory; details: string }

/** What couldn't be sent, by whom or what it is about. It is still there when they try again. */
const unsent = new Map<string, Draft>()
onSessionEnd(() => unsent.clear())

/** Tells the staff of a post, or of somebody. */
export const ReportModal: AskingSheet<ReportTarget, true> = ({ question: target, answer, ...sheet }) => {
  const t = useText('components')
  const isPost = 'reportedPostId' in target
  const id = isPost ? target.reportedPostId : target.reportedUserId
  const title = t(isPost ? 'report.title' : 'report.titleUser')
  const [draft, setDraft] = useState<Draft>(unsent.get(id) ?? { details: '' })

  const close = (isSent: true | null) => {
    unsent.delete(id)
    answer(isSent)
  }
  const send = useAction<ReportCategory>({
    // The staff want a reason with each.
    send: (category) =>
      createReport({ ...target, category, reason: draft.details.trim() || t('report.additionalDetails') }),
    done() {
      close(true)
      void dialog.tell({ title: t('report.submittedTitle'), message: t('report.submittedMessage'), tone: 'success' })
    },
    failed(error) {
      unsent.set(id, draft)
      answer(null)
      void dialog.fail(error, { title, fallback: t('report.submitError') })
    },
  })
  const { category, details } = draft

  return (
    <Sheet
      {...sheet}
      kind="bottom"
      title={title}
      busy={send.busy}
      backdropCloses={false}
      onClose={() => close(null)}
      footer={
        <Button
          label={t('report.submitReport')}
          busy={send.busy}
          disabled={!category}
          onPress={() => category && send.run(category)}
        />
      }
    >
      <Text style={styles.question}>{t(isPost ? 'report.question' : 'report.questionUser')}</Text>
      <Categories chosen={category} onChoose={(chosen) => setDraft({ details, category: chosen })} />
      <Text style={styles.heading}>
        {t('report.detailsTitle')}
        {category && <Text style={styles.optional}>{` (${t('report.optional')})`}</Text>}
      </Text>
      <FormField
        kind="lines"
        value={details}
        max={MAX_LENGTH}
        placeholder={t('report.additionalDetails')}
        disabled={send.busy}
        onChange={(text) => setDraft({ category, details: text })}
      />
      <View style={styles.promise}>
        <Icon name="information-circle" size={20} color={colors.primary} />
        <Text style={styles.promiseText}>{t('report.anonymous')}</Text>
      </View>
    </Sheet>
  )
}

type CategoriesProps = { chosen: ReportCategory | undefined; onChoose: (category: ReportCategory) => void }

function Categories({ chosen, onChoose }: CategoriesProps) {
  const t = useText('components')
  return (
    <View role="radiogroup" style={styles.categories}>
      {categories.map(({ value, text, icon }) => {
        const isChosen = value === chosen
        const color = isChosen ? colors.primary : colors.textSecondary
        return (
          <Pressable
            key={value}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(value)}
            style={({ pressed }) => [styles.category, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Icon name={icon} size={20} color={color} />
            <Text style={[styles.name, { color }]}>{t(`report.${text}`)}</Text>
            {isChosen && <Icon name="checkmark-circle" size={20} color={color} />}
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  question: { ...typography.h3, color: colors.text },
  categories: { gap: spacing.s2, marginTop: spacing.sm, marginBottom: spacing.md },
  category: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: colors.transparent,
    backgroundColor: palette.glass.soft,
  },
  chosen: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  name: { ...typography.body, flex: 1 },
  heading: { ...typography.h3, marginBottom: spacing.sm, color: colors.text },
  optional: { ...typography.body, color: colors.textMuted },
  promise: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    marginTop: spacing.md,
    padding: spacing.md,
    borderRadius: radius.md,
    backgroundColor: colors.primaryFade,
  },
  promiseText: { ...typography.sm, ...paragraph, flex: 1, color: colors.textSecondary },
})
