import { median } from './measure'

const LATE_FRAME_MS = 25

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

/** Of the lengths of frames, how many in 100 were late. */
export const lateShare = (lengths: readonly number[]): number =>
  (100 * lengths.filter((length) => length > LATE_FRAME_MS).length) / lengths.length

/** How evenly something moved, by the lengths of its frames. The longest may last as long as three. */
export function frameFigures(lengths: number[], what: string, longest = 51): Figures {
  const sorted = lengths.toSorted((a, b) => a - b)
  return {
    [`${what}: 95 of 100 frames, in ms`]: [sorted[Math.ceil(0.95 * sorted.length) - 1] ?? Number.NaN, 25],
    [`${what}: the longest frame, in ms`]: [sorted.at(-1) ?? Number.NaN, longest],
  }
}
