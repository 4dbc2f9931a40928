import type { UserRow } from '@protocol/users'
import { StyleSheet, Text, View } from 'react-native'
import { toPerson } from '@/features/people/toPerson'
import { UserRow as PersonRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { colors, spacing, typography } from '@/ui/theme'
import { useIdSearch } from './useIdSearch'
import type { Receiver } from './useRewardActions'

type IdSearchProps = { isSending: boolean; onPick: (receiver: Receiver) => void }

/** For presents to whoever is no friend. */
export function IdSearch({ isSending, onPick }: IdSearchProps) {
  const t = useText('screens')
  const { typed, type, search, canSearch, isSearching, person } = useIdSearch()
  return (
    <View style={styles.box}>
      <View style={styles.line}>
        <View style={styles.field}>
          <FormField
            kind="search"
            placeholder={t('rewardCenter.idPlaceholder')}
            value={typed}
            onChange={type}
            onSubmit={search}
          />
        </View>
        <Button label={t('common:buttons.search')} busy={isSearching} disabled={!canSearch} onPress={search} />
      </View>
      {person && <Found user={person} isSending={isSending} onPick={onPick} />}
      <Text style={styles.or}>{t('rewardCenter.orFriends')}</Text>
    </View>
  )
}

function Found({ user, isSending, onPick }: { user: UserRow } & IdSearchProps) {
  const t = useText('screens')
  const { _id: id, username, playerId, specialId } = user
  const person = { ...toPerson(user, { byName: true }), name: username || '—', frame: null }
  return (
    <PersonRow
      person={person}
      size={44}
      line2={<Text style={styles.id}>{`ID: ${playerId || specialId?.value || '—'}`}</Text>}
      right={
        <Button
          kind="outline"
          icon="paper-plane-outline"
          label={t('mall.send')}
          disabled={isSending}
          onPress={() => onPick({ id, name: username ?? '' })}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  box: { paddingTop: spacing.sm },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingHorizontal: spacing.lg },
  field: { flex: 1 },
  id: { ...typography.sm, color: colors.textSecondary },
  or: { ...typography.sm, paddingTop: spacing.md, textAlign: 'center', color: colors.textMuted },
})
