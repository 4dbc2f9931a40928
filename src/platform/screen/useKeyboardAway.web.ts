/** A browser's keyboard goes with the press. */
export const useKeyboardAway = (_isCovered: boolean): void => {}
