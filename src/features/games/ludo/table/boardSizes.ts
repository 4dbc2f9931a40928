import type { LudoColor } from '@protocol/rules/ludoBoard'

export const COLOR_HEX: Readonly<Record<LudoColor, string>> = { 1: '#2fd04a', 2: '#ffc61a', 3: '#1e9bff', 4: '#ff3b3b' }

/** The frame is drawn on 375 × 420 units, and the playing square in its middle on 338. */
export const frameHeightFor = (width: number): number => (width * 420) / 375
export const sideFor = (width: number): number => (width * 338) / 375

/** The square's sides in cells. */
export const CELLS = 15
