import type { ListedAgency } from '@protocol/creator'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { RadioRow } from '@/ui/forms/RadioRow'
import { type LoadState, StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { keyOf, matching } from './agencyList'

export type AgencyPickerProps = {
  query: LoadState & { data: readonly ListedAgency[] | undefined }
  /** See `keyOf`. */
  value: string | undefined
  onChange: (key: string) => void
  /** Said when there is nothing to choose from. */
  empty?: string
}

/** Few are found at a glance. */
const SEARCHED_FROM = 4

/** An agency to join, found by its name or its owner's. */
export function AgencyPicker({ query, value, onChange, empty }: AgencyPickerProps) {
  const t = useText('screens')
  const [search, setSearch] = useState('')
  const { data: agencies } = query
  if (!agencies) return <StateView query={query} loading={t('creator.loadingAgencies')} />
  if (agencies.length === 0) {
    return (
      <StateView
        icon="search-outline"
        title={empty ?? t('creator.noAgenciesAvailable')}
        action={
          <Button
            kind="outline"
            icon="refresh"
            label={t('creator.retry')}
            busy={query.isFetching}
            onPress={query.refetch}
          />
        }
      />
    )
  }
  const found = matching(agencies, search)
  return (
    <View style={styles.list}>
      {agencies.length >= SEARCHED_FROM && (
        <FormField
          kind="search"
          placeholder={t('creator.searchAgencyPlaceholder')}
          value={search}
          onChange={setSearch}
        />
      )}
      {found.length === 0 && <Text style={styles.none}>🔍 {t('creator.noAgenciesMatch')}</Text>}
      <View role="radiogroup" style={styles.list}>
        {found.map((agency) => (
          <RadioRow
            key={keyOf(agency)}
            lead={<Avatar uri={null} name={agency.agencyName || '?'} size={36} />}
            label={agency.agencyName ?? ''}
            text={agency.ownerName}
            isChosen={keyOf(agency) === value}
            onPress={() => onChange(keyOf(agency))}
          />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing.sm },
  none: { ...typography.body, paddingVertical: spacing.md, textAlign: 'center', color: colors.textMuted },
})
