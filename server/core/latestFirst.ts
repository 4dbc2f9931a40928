/**
 * Sorts a copy by `at`, newest first; equal times keep their order.
 */
export const latestFirst = <Entry extends { at: number }>(entries: Iterable<Entry>): Entry[] =>
  [...entries].sort((one, other) => other.at - one.at)
