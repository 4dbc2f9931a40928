import type { AlphaSide } from '@protocol/gifts'

/** Most videos keep their mask on the right, and many records don't say so. */
export const alphaSideOf = (value: unknown): AlphaSide =>
  value === 'left' || value === 'topright' || value === 'none' ? value : 'right'
