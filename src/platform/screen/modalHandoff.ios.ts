/** The keyboard goes with the first sheet, and would shake the second one. */
export const MODAL_HANDOFF_MS: number = 450
