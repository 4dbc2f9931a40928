/** Says something that passes by itself. `draw` is asked where the system has no such notice of its own. */
export type TellBriefly = (text: string, draw: (text: string) => void) => void
