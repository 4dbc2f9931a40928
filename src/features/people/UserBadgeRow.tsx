import type { StyleProp, ViewStyle } from 'react-native'

export type UserBadgeRowProps = {
  age?: number | null
  gender?: string | null
  vipLevel?: number
  wealthLevel?: number
  charmingLevel?: number
  isModerator?: boolean
  isBroadcaster?: boolean
  /** The staff role: "admin" or "moderator". */
  role?: string | null
  businessRoles?: readonly string[] | null
  size?: 'xs' | 'sm' | 'md'
  style?: StyleProp<ViewStyle>
}

/** Role, gender and age, VIP and levels of a user as small capsules. */
export function UserBadgeRow(_props: UserBadgeRowProps) {
  return null
}
