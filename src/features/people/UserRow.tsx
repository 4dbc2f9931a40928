import type { ReactNode } from 'react'
import type { Person } from './toPerson'

export type UserRowProps = {
  person: Person
  size?: number
  /** Below the name, in place of the badges. */
  line2?: ReactNode
  /** Before the picture: a rank, a mark. */
  lead?: ReactNode
  right?: ReactNode
  onPress?: () => void
  onLongPress?: () => void
}

/** One person in a list. */
export function UserRow(_props: UserRowProps) {
  return null
}
