/** 929.9999999 of what is 930 in truth. */
const down = (n: number) => Math.floor(Number(n.toFixed(6)))

/** What a game of so many is played for, and what each place gets of it. `shares`: percentages, the first place first. */
export function prizesOf(
  fee: number,
  players: number,
  rake: number,
  shares: readonly number[] = [],
): { pool: number; prizes: number[] } {
  const pool = down(fee * players * (1 - rake))
  return { pool, prizes: shares.length > 0 ? shares.map((share) => down((pool * share) / 100)) : [pool] }
}
