/** Spaces out work that is wished for often. The last wish of a pause is granted at its end. */
export function atMostEvery(ms: number) {
  let freeAt = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = () => clearTimeout(timer)
  return {
    run(work: () => unknown): void {
      stop()
      // No longer than that, also when somebody has set the clock back.
      freeAt = Math.min(freeAt, Date.now() + ms)
      timer = setTimeout(
        () => {
          freeAt = Date.now() + ms
          work()
        },
        Math.max(0, freeAt - Date.now()),
      )
    },
    stop,
  }
}
