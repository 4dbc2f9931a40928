/** "45m", "1h 30m": durations given in minutes. */
export function formatDuration(minutes: number | null | undefined): string {
  return `${minutes ?? 0}m`
}
