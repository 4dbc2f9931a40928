import type { StyleProp, ViewStyle } from 'react-native'
import type { Person } from '@/features/people/toPerson'
import { UserBadgeRow } from '@/features/people/UserBadgeRow'

/** Small enough for all of them to stand in one line. */
export const PersonBadges = ({ person, style }: { person: Person; style?: StyleProp<ViewStyle> }) => (
  <UserBadgeRow
    size="xs"
    age={person.age}
    gender={person.gender}
    vipLevel={person.vip}
    wealthLevel={person.wealth}
    charmingLevel={person.charm}
    style={style}
  />
)
