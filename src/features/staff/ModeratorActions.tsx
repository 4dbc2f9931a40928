import type { StyleProp, ViewStyle } from 'react-native'

type ModeratorActionsProps = {
  targetUserId: string
  targetRole?: string
  targetName: string
  /** None while they sit nowhere. */
  roomId: string | null
  onDone: () => void
  style?: StyleProp<ViewStyle>
}

/** What the service's staff can do with somebody. Comes with the staff's area. */
export function ModeratorActions(_props: ModeratorActionsProps) {
  return null
}
