export const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Messages come many at once. */
export const QUIET_MS = 1000

/** Until nothing has been added to `count` for a while. */
export async function untilQuiet(count: () => number): Promise<void> {
  let before: number
  do {
    before = count()
    await pause(QUIET_MS)
  } while (before !== count())
}
