import { median } from './measure'

/** A value, and the most it may be. Without that it only explains the others. */
export type Figures = Record<string, [value: number, most?: number]>

/** Prints the median of each figure over all runs. One above its limit makes the command fail. */
export function report(runs: readonly Figures[]): void {
  for (const name of Object.keys(runs[0] ?? {})) {
    const value = median(runs.map((run) => run[name]?.[0] ?? Number.NaN))
    const most = median(runs.map((run) => run[name]?.[1] ?? Number.POSITIVE_INFINITY))
    const isMet = value <= most
    if (!isMet) process.exitCode = 1
    const target = Number.isFinite(most) ? ` (at most ${most.toFixed(2)})` : ''
    console.log(`${isMet ? '✓' : '✗'} ${name}: ${value.toFixed(2)}${target}`)
  }
}
