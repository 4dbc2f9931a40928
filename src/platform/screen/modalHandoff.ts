/** Between a sheet that goes and the one that comes in its place. */
export const MODAL_HANDOFF_MS: number = 0
