/**
 * For pictures that are wider than a phone is held. While the caller is drawn, the screen turns with the phone, and a
 * browser fills all of it, if it can. `onLeave`: somebody left that by the browser's own means. Never fails.
 */
export type UseWholeScreen = (onLeave: () => void) => void
