import { useState } from 'react'
import { FlatList, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormField } from '../forms/FormField'
import { type Action, ActionList } from '../lists/ActionList'
import { plainText } from '../text/plainText'
import { colors, spacing, typography } from '../theme'
import type { Choice, QuestionSheetProps } from './questionStore'
import { Sheet } from './Sheet'

type Option = Choice['options'][number]

/** A list of which one row is taken. */
export function ChoiceSheet({ choice, answer, ...sheet }: { choice: Choice } & QuestionSheetProps) {
  const { title, options, search } = choice
  const frame = { kind: 'bottom', title, onClose: () => answer(null), ...sheet } as const
  if (search) {
    return (
      // Of a fixed height, so that it doesn't jump with every letter.
      <Sheet {...frame} height="80%" scrolls={false}>
        <SearchableOptions options={options} onPick={answer} />
      </Sheet>
    )
  }
  return (
    <Sheet {...frame}>
      <ActionList items={options.map((option) => actionFor(option, answer))} />
    </Sheet>
  )
}

type OptionsProps = { options: readonly Option[]; onPick: (key: string) => void }

function SearchableOptions({ options, onPick }: OptionsProps) {
  const t = useText('common')
  const [wanted, setWanted] = useState('')
  return (
    <>
      <View style={styles.search}>
        <FormField kind="search" placeholder={t('buttons.search')} value={wanted} onChange={setWanted} />
      </View>
      <FlatList
        data={options.filter(({ label }) => plainText(label).includes(plainText(wanted)))}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => <ActionList items={[actionFor(item, onPick)]} />}
        ListEmptyComponent={<Text style={styles.empty}>{t('empty.noResults')}</Text>}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
    </>
  )
}

const actionFor = ({ key, label, icon, danger }: Option, pick: (key: string) => void): Action => ({
  label,
  icon,
  tone: danger ? 'danger' : undefined,
  run: () => pick(key),
})

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
  list: { paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  empty: { ...typography.body, padding: spacing.xxl, color: colors.textMuted, textAlign: 'center' },
})
