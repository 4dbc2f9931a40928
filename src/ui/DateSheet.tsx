import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Button } from './Button'
import type { DateQuestion } from './pickDate'
import type { QuestionSheetProps } from './questionStore'
import { Sheet } from './Sheet'
import { colors, radius, spacing } from './theme'
import { WheelPicker } from './WheelPicker'
import { type DatePart, heldDate, partsOf, scopeOf, turnedDate } from './wheelDates'

/** A date by its parts, a wheel for each. */
export function DateSheet({ question, answer, ...sheet }: { question: DateQuestion } & QuestionSheetProps<Date>) {
  const t = useText('common')
  const insets = useSafeAreaInsets()
  const { title, minutes, onTurn } = question
  const [date, setDate] = useState(() => heldDate(question.value ?? new Date(), question))

  const language = i18n.language ?? 'en'
  const day = yearFirst.includes(language) ? (['year', 'month', 'day'] as const) : (['day', 'month', 'year'] as const)
  const wheels: readonly DatePart[] = minutes ? [...day, 'hour', 'minute'] : day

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
          const [from, to] = scopeOf(part, date, question)
          return (
            <View key={part} style={{ flex: part === 'month' ? 1.8 : 1 }}>
              <PartWheel
                {...{ part, from, to, language }}
                name={title}
                isNarrow={Boolean(minutes)}
                value={partsOf(date)[part]}
                onTurn={turn}
              />
            </View>
          )
        })}
      </View>
    </Sheet>
  )
}

/** Japanese, Korean and Chinese dates begin with the year. */
const yearFirst = ['ja', 'ko', 'zh']

type PartWheelProps = {
  part: DatePart
  from: number
  to: number
  value: number
  language: string
  isNarrow: boolean
  name?: string
  onTurn: (part: DatePart, to: number) => void
}

function PartWheel({ part, from, to, value, language, isNarrow, name, onTurn }: PartWheelProps) {
  const labels =
    part === 'month' ? monthsIn(language, isNarrow) : numbers(from, to, part === 'hour' || part === 'minute' ? 2 : 1)
  return <WheelPicker name={name} labels={labels} value={value - from} onChange={(row) => onTurn(part, from + row)} />
}

const numbers = (from: number, to: number, digits: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => String(from + i).padStart(digits, '0'))

function monthsIn(language: string, isNarrow: boolean): string[] {
  // Languages that the phone doesn't know get English names.
  const format = new Intl.DateTimeFormat([language, 'en'], { month: isNarrow ? 'short' : 'long' })
  return Array.from({ length: 12 }, (_, month) => format.format(new Date(2000, month, 1)))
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
