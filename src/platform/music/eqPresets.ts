export const EQ_BANDS = ['60', '230', '910', '3k', '14k'] as const

/** How the equaliser changes each band, in decibels. */
export const EQ_PRESETS = {
  Normal: [0, 0, 0, 0, 0],
  Bass: [12, 8, 0, -3, -4],
  Pop: [3, 6, 0, 4, 4],
  Rock: [7, 4, -2, 4, 7],
  Jazz: [6, 3, 0, 4, 5],
  Classical: [0, 0, -2, 3, -3],
} as const satisfies Record<string, readonly number[]>

export type EqPreset = keyof typeof EQ_PRESETS
