import { useState } from 'react'
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormField } from './FormField'
import { Icon } from './Icon'
import { plainText } from './plainText'
import type { Choice, QuestionSheetProps } from './questionStore'
import { Sheet } from './Sheet'
import { colors, palette, radius, spacing, typography } from './theme'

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
      {options.map((option) => (
        <OptionRow key={option.key} option={option} onPick={answer} />
      ))}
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
        renderItem={({ item }) => <OptionRow option={item} onPick={onPick} />}
        ListEmptyComponent={<Text style={styles.empty}>{t('empty.noResults')}</Text>}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
    </>
  )
}

function OptionRow({ option, onPick }: { option: Option; onPick: (key: string) => void }) {
  const { key, label, icon, danger } = option
  const color = danger ? colors.error : colors.text
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => onPick(key)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {icon && <Icon name={icon} size={22} color={danger ? color : colors.primary} />}
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
  list: { paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    // A pressed row reaches past its text, which stands below the title.
    marginHorizontal: -spacing.md,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
  },
  pressed: { backgroundColor: palette.glass.base },
  label: { ...typography.bodyLg, flex: 1 },
  empty: { ...typography.body, padding: spacing.xxl, color: colors.textMuted, textAlign: 'center' },
})
