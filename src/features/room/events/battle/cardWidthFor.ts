export const CARD_GAP = 6
const SIDE = 8
/** In wider windows the cards would push the chat away. */
const WIDEST = 430

/** Four cards stand beside each other. */
export const cardWidthFor = (windowWidth: number): number =>
  Math.floor((Math.min(windowWidth, WIDEST) - 2 * SIDE - 3 * CARD_GAP) / 4)
