/** `true`: dealt with, nobody else is asked. */
export type BackHandler = () => boolean

/** Before or after all others, whenever they came. */
export type BackTurn = 'first' | 'usual' | 'last'

/** Asks the latest handler first. */
export type OnBack = (handler: BackHandler, turn?: BackTurn) => () => void
