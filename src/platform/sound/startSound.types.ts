/** Plays from an address, and returns what silences it. `onOver` may come several times: at the end, and when it can't be played. */
export type StartSound = (url: string, onOver: (isBroken: boolean) => void) => () => void
