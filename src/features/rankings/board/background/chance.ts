/** Anything from `low` up to `high`. */
export const between = (low: number, high: number): number => low + Math.random() * (high - low)

/** `count` things made by chance. */
export const many = <Thing>(count: number, make: (i: number) => Thing): Thing[] =>
  Array.from({ length: count }, (_, i) => make(i))
