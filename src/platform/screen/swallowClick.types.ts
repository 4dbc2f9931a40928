/** After a drag: what the pointer was let go on must not open. */
export type SwallowClick = () => void
