/**
 * Says a text to those who listen to the screen, after what they are just hearing. For what comes without being asked for.
 * Browsers read live regions by themselves: there, the text has to stand in one.
 */
export type Announce = (text: string) => void
