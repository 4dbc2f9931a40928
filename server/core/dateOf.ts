/** A moment as records write it. */
export const dateOf = (at: number): string => new Date(at).toISOString()
