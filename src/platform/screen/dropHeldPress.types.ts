/** For what goes while somebody presses it: letting go must not press what has appeared in its place. */
export type DropHeldPress = () => void
