import { useState } from 'react'
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { useLanguage, useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { Icon } from '../Icon'
import type { QuestionSheetProps } from '../sheets/questionStore'
import { Sheet } from '../sheets/Sheet'
import { colors, fonts, palette, radius, spacing, typography } from '../theme'
import { type Country, countries, findCountries } from './countries'
import { FormField } from './FormField'
import type { CountryQuestion } from './pickCountry'

type CountrySheetProps = { question: CountryQuestion } & QuestionSheetProps<Country>

/** All countries, the popular ones first. */
export function CountrySheet({ question, answer, ...sheet }: CountrySheetProps) {
  const t = useText('auth')
  const { title = t('completeProfile.selectCountry') } = question
  return (
    <Sheet {...sheet} kind="bottom" title={title} height={500} scrolls={false} onClose={() => answer(null)}>
      <CountryList question={question} onPick={answer} />
    </Sheet>
  )
}

function CountryList({ question, onPick }: { question: CountryQuestion; onPick: (country: Country) => void }) {
  const t = useText('common')
  const [wanted, setWanted] = useState('')
  const language = useLanguage()
  const { first = [], value, columns = 1, search = t('buttons.search') } = question
  const all = countries(language)
  const popular = first.flatMap((code) => all.find((country) => country.code === code.toUpperCase()) ?? [])
  const isSearch = wanted.trim() !== ''
  const found = findCountries(all, wanted)
  const isChosen = ({ code, englishName }: Country) => code === value || englishName === value

  return (
    <>
      <View style={styles.search}>
        <FormField kind="search" placeholder={search} value={wanted} onChange={setWanted} />
      </View>
      <FlatList
        // Results begin at the top again.
        key={wanted}
        // Tiles keep the order of the alphabet: nobody reads them from top to bottom.
        data={columns > 1 ? all.filter((country) => found.includes(country)) : isSearch ? found : [...popular, ...all]}
        // The popular ones stand in both parts.
        keyExtractor={({ code }, index) => `${code} ${index < popular.length}`}
        numColumns={columns}
        renderItem={({ item, index }) =>
          columns > 1 ? (
            <CountryTile country={item} columns={columns} isChosen={isChosen(item)} onPick={onPick} />
          ) : (
            <CountryRow
              country={item}
              isChosen={isChosen(item)}
              isLastPopular={!isSearch && index === popular.length - 1}
              onPick={onPick}
            />
          )
        }
        getItemLayout={(_, index) => {
          const length = columns > 1 ? TILE : ROW
          return { length, offset: length * index, index }
        }}
        ListEmptyComponent={<Text style={styles.empty}>{t('empty.noResults')}</Text>}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
    </>
  )
}

type CountryTileProps = { country: Country; columns: number; isChosen: boolean; onPick: (country: Country) => void }

function CountryTile({ country, columns, isChosen, onPick }: CountryTileProps) {
  const { flag, name } = country
  return (
    <View style={[styles.tilePlace, { width: `${100 / columns}%` }]}>
      <Pressable
        role="button"
        aria-label={name}
        {...pressedState(isChosen)}
        onPress={() => onPick(country)}
        style={({ pressed }) => [styles.tile, isChosen && styles.chosenTile, pressed && styles.pressed]}
      >
        <Text style={styles.flag}>{flag}</Text>
        <Text numberOfLines={2} style={[styles.tileName, isChosen && styles.chosenName]}>
          {name}
        </Text>
      </Pressable>
    </View>
  )
}

type CountryRowProps = {
  country: Country
  isChosen: boolean
  isLastPopular: boolean
  onPick: (country: Country) => void
}

function CountryRow({ country, isChosen, isLastPopular, onPick }: CountryRowProps) {
  const { flag, name, dialCode } = country
  return (
    <View style={[styles.place, isLastPopular && styles.line]}>
      <Pressable
        role="button"
        aria-label={`${name} ${dialCode}`}
        {...pressedState(isChosen)}
        onPress={() => onPick(country)}
        style={({ pressed }) => [styles.row, isChosen && styles.chosen, pressed && styles.pressed]}
      >
        <Text style={styles.flag}>{flag}</Text>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.dialCode}>{dialCode}</Text>
        {isChosen && <Icon name="checkmark" size={20} color={colors.primary} />}
      </Pressable>
    </View>
  )
}

const ROW = 52
const TILE = 92

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
  list: { paddingHorizontal: spacing.sm, paddingBottom: spacing.lg },
  place: { height: ROW, justifyContent: 'center', borderBottomWidth: 1, borderColor: colors.transparent },
  line: { borderColor: palette.glass.border },
  row: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    borderRadius: radius.md,
  },
  chosen: { backgroundColor: colors.primaryFade },
  pressed: { backgroundColor: palette.glass.base },
  flag: { fontFamily: fonts.sans, fontSize: 24, lineHeight: 30 },
  name: { ...typography.bodyLg, flex: 1, color: colors.text },
  dialCode: { ...typography.body, color: colors.textSecondary },
  tilePlace: { height: TILE, padding: spacing.xs },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s2,
    paddingHorizontal: spacing.xs,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  chosenTile: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  tileName: { ...typography.caption, color: colors.textSecondary, textAlign: 'center' },
  chosenName: { color: colors.text },
  empty: { ...typography.body, padding: spacing.xxl, color: colors.textMuted, textAlign: 'center' },
})
