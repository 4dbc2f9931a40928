/** How often each picture stands on a reel, and what three of it bring for one coin. The rarest ones last. */
const pictures = [
  { count: 6, pay: 8 },
  { count: 5, pay: 12 },
  { count: 4, pay: 20 },
  { count: 3, pay: 40 },
  { count: 2, pay: 100 },
  { count: 1, pay: 500 },
] as const

export const pays: number[] = pictures.map(({ pay }) => pay)

/** One turn of a reel, as the places of its pictures in `pays`. */
export const reel: readonly number[] = pictures.flatMap(({ count }, picture) => Array<number>(count).fill(picture))

/** In coins for one coin. Two of the commonest picture give the bet back. */
export function payOf(reels: readonly number[]): number {
  const [first = 0] = reels
  if (reels.every((picture) => picture === first)) return pays[first] ?? 0
  return reels.filter((picture) => picture === 0).length === 2 ? 1 : 0
}

/** Reels that fit a win of the operator's choice: the best that it is worth. */
export function reelsFor(pay: number): number[] {
  if (pay <= 0) return [1, 0, 2]
  const picture = Math.max(
    0,
    pays.findLastIndex((each) => each <= pay),
  )
  return [picture, picture, picture]
}
