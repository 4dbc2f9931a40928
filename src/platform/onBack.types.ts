/** `true`: dealt with, nobody else is asked. */
export type BackHandler = () => boolean

/** Asks the latest handler first. */
export type OnBack = (handler: BackHandler) => () => void
