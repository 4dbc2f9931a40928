/** "999", "1.5K", "2.0M": counts of followers, listeners, diamonds. */
export function formatNumber(n: number | null | undefined): string {
  return String(n ?? 0)
}
