import type { StaffUser } from '@protocol/staff'
import type { UseQueryResult } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import type { IconName } from '@/ui/Icon'
import { InfoRows } from '@/ui/lists/InfoRows'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { StaffButton } from '../StaffButton'
import type { Desk } from '../useDecisions'
import { accountDecisions } from './accountDecisions'
import { GameSwitches } from './GameSwitches'
import { accountFacts, furtherFacts } from './userFacts'

export type GrantForm = 'reward' | 'level' | 'specialId'

const grants: { form: GrantForm; label: string; icon: IconName }[] = [
  { form: 'reward', label: 'Ödül Ver', icon: 'gift-outline' },
  { form: 'level', label: 'Seviye', icon: 'trending-up-outline' },
  { form: 'specialId', label: 'Özel ID', icon: 'pricetag-outline' },
]

type UserDetailsProps = {
  user: StaffUser
  query: UseQueryResult<StaffUser>
  areas: readonly string[]
  desk: Desk
  onForm: (form: GrantForm) => void
}

/** How somebody's account stands, and the buttons of one's own areas. */
export function UserDetails({ user, query, areas, desk, onForm }: UserDetailsProps) {
  const { data, error, isFetching } = query
  const isBusy = desk.busyId !== null
  if (!data && (isFetching || !error)) return <StateView query={query} />

  return (
    <View style={styles.parts}>
      <InfoRows rows={data ? [...accountFacts(data), ...furtherFacts(data)] : accountFacts(user)} />
      {areas.includes('users') && (
        <View style={styles.buttons}>
          {accountDecisions(user).map((decision) => (
            <StaffButton
              key={decision.label}
              {...decision}
              busy={desk.busyId === decision.label}
              disabled={isBusy}
              onPress={() => desk.decide(decision.label, user, decision)}
            />
          ))}
        </View>
      )}
      {/* Games, levels and IDs can't be set by somebody who doesn't see how they are. */}
      {!data && <StateView query={query} />}
      {data && areas.includes('games_access') && <GameSwitches user={data} desk={desk} />}
      {data && areas.includes('grants') && (
        <Section title="Tanımlama">
          <View style={styles.buttons}>
            {grants.map(({ form, ...button }) => (
              <StaffButton key={form} {...button} tone="accent" disabled={isBusy} onPress={() => onForm(form)} />
            ))}
          </View>
        </Section>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  parts: { gap: spacing.md },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
})
