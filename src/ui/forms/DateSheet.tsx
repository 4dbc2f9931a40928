import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { dateFormat } from '@/i18n/dateFormat'
import { i18n } from '@/i18n/i18n'
import type { Language } from '@/i18n/languages'
import { useText } from '@/i18n/useText'
import { Button } from '../Button'
import type { QuestionSheetProps } from '../sheets/questionStore'
import { Sheet } from '../sheets/Sheet'
import { colors, radius, spacing } from '../theme'
import type { DateQuestion } from './pickDate'
import { WheelPicker } from './WheelPicker'
import { type DatePart, hasFewDays, heldDate, partsOf, rowsOf, startOfDay, turnedDate } from './wheelDates'

/** A date by its parts, a wheel for each. */
export function DateSheet({ question, answer, ...sheet }: { question: DateQuestion } & QuestionSheetProps<Date>) {
  const t = useText('common')
  const insets = useSafeAreaInsets()
  const { title, minutes, onTurn } = question
  const [date, setDate] = useState(() => heldDate(question.value ?? new Date(), question))

  const language = i18n.language ?? 'en'
  const days = hasFewDays(question) ? oneWheel : yearFirst.includes(language) ? fromYear : fromDay
  const wheels: readonly DatePart[] = minutes ? [...days, 'hour', 'minute'] : days

  const turn = (part: DatePart, to: number) => {
    const next = turnedDate(date, part, to, question)
    setDate(next)
    onTurn?.(next)
  }

  return (
    <Sheet
      {...sheet}
      kind="bottom"
      title={title}
      // In a scrolling sheet the finger would move both, sheet and wheel.
      scrolls={false}
      height={(title === undefined ? 340 : 396) + insets.bottom}
      onClose={() => answer(null)}
      footer={<Button label={t('buttons.done')} onPress={() => answer(date)} />}
    >
      <View style={styles.wheels}>
        {wheels.map((part) => {
          const rows = rowsOf(part, date, question)
          return (
            <View key={part} style={{ flex: widths[part] ?? 1 }}>
              <WheelPicker
                name={title}
                labels={labelsOf(part, rows, language, Boolean(minutes))}
                value={rows.indexOf(partsOf(date)[part])}
                onChange={(row) => turn(part, rows[row] ?? 0)}
              />
            </View>
          )
        })}
      </View>
    </Sheet>
  )
}

/** Japanese, Korean and Chinese dates begin with the year. */
const yearFirst: readonly Language[] = ['ja', 'ko', 'zh']
const fromYear = ['year', 'month', 'day'] as const
const fromDay = ['day', 'month', 'year'] as const
const oneWheel = ['date'] as const

const widths: Partial<Record<DatePart, number>> = { date: 2.2, month: 1.8 }

function labelsOf(part: DatePart, rows: readonly number[], language: Language, isNarrow: boolean): string[] {
  const format = (options: Intl.DateTimeFormatOptions) =>
    dateFormat(language === 'en' ? 'en-GB' : language, { ...options, timeZone: 'UTC' })
  if (part === 'date') {
    const nameOf = format({ weekday: 'short', day: 'numeric', month: 'short' })
    return rows.map((day) => nameOf(startOfDay(day)))
  }
  if (part === 'month') {
    const nameOf = format({ month: isNarrow ? 'short' : 'long' })
    return rows.map((month) => nameOf(Date.UTC(2000, month)))
  }
  return rows.map((row) => String(row).padStart(part === 'hour' || part === 'minute' ? 2 : 1, '0'))
}

const styles = StyleSheet.create({
  wheels: {
    flexDirection: 'row',
    marginHorizontal: spacing.lg,
    marginVertical: spacing.sm,
    borderRadius: radius.lg,
    overflow: 'hidden',
    backgroundColor: colors.background,
  },
})
