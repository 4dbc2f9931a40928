/** The part of its texts' keys that a mode goes by. Unknown ones read as the classic one. */
export const modeOf = (mode: number) => (mode === 1 ? 'quick' : mode === 3 ? 'props' : 'classic')
