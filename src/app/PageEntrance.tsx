import type { PageEntranceProps } from './PageEntrance.types'

/** Phones move their pages themselves. */
export const PageEntrance = ({ children }: PageEntranceProps) => children
