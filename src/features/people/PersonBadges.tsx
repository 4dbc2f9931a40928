import type { Person } from './toPerson'
import { UserBadgeRow, type UserBadgeRowProps } from './UserBadgeRow'

type PersonBadgesProps = Pick<UserBadgeRowProps, 'size' | 'style'> & {
  person: Person
  /** Also what they do for the service. */
  hasRoles?: boolean
}

/** Somebody's gender and age, VIP and levels, as small capsules. */
export const PersonBadges = ({ person, hasRoles, ...look }: PersonBadgesProps) => (
  <UserBadgeRow
    {...look}
    role={hasRoles ? person.roles[0] : undefined}
    businessRoles={hasRoles ? person.roles : undefined}
    age={person.age}
    gender={person.gender}
    vipLevel={person.vip}
    wealthLevel={person.wealth}
    charmingLevel={person.charm}
  />
)
