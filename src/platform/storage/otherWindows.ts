/** Phones have one window. */
export const followOtherWindows = () => {}
