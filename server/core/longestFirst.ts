/** For what waits: beyond the first page, the newest would keep the others from ever being seen. */
export const longestFirst = <Entry extends { at: number }>(entries: Iterable<Entry>): Entry[] =>
  [...entries].sort((one, other) => one.at - other.at)
