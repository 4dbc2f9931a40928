import type { BusinessRole } from '@protocol/auth'

type MicMode = { count: number; rows: number; cols: number; agencyOnly?: boolean }

/** How many seats a room can have. */
export const MIC_MODE_OPTIONS: readonly MicMode[] = [
  { count: 2, rows: 1, cols: 2 },
  { count: 5, rows: 2, cols: 3 },
  { count: 8, rows: 2, cols: 4 },
  { count: 9, rows: 3, cols: 3 },
  { count: 10, rows: 2, cols: 5 },
  { count: 12, rows: 3, cols: 4 },
  { count: 15, rows: 3, cols: 5 },
  { count: 20, rows: 4, cols: 5 },
  { count: 30, rows: 5, cols: 6, agencyOnly: true },
]

/** The largest room is for those who run an agency. */
export const micModesFor = (roles: readonly BusinessRole[] | null | undefined) =>
  MIC_MODE_OPTIONS.filter(({ agencyOnly }) => !agencyOnly || roles?.includes('agency_owner'))

/** These have the host's seat in front. */
const withFront: Record<number, readonly number[]> = { 5: [1, 4], 9: [1, 4, 4], 12: [2, 5, 5] }

/** How many seats stand in each row of its picture. */
export const getRowDistribution = ({ count, rows, cols }: MicMode): readonly number[] =>
  withFront[count] ?? Array<number>(rows).fill(cols)
