let present = new AbortController()
present.abort()

const starts = new Set<() => void>()

/** The room somebody is in now. Ends, with all that belongs to it, before the room is left. */
export const visit = {
  /** Take it before an `await`, test `aborted` after it. Requests accept it too. */
  get signal(): AbortSignal {
    return present.signal
  },
  /** A timer that ends with the visit. Gives back how to call it off. */
  after(ms: number, run: () => void): () => void {
    const { signal } = present
    if (signal.aborted) return () => {}
    const timer = setTimeout(() => {
      signal.removeEventListener('abort', stop)
      run()
    }, ms)
    const stop = () => clearTimeout(timer)
    signal.addEventListener('abort', stop)
    return () => {
      signal.removeEventListener('abort', stop)
      stop()
    }
  },
  /**
   * Runs at the start of every visit, before its page is drawn: what the last one left has to go.
   * Also at once during a visit, since the first one begins before the room's files are there.
   */
  onStart(run: () => void): void {
    starts.add(run)
    if (!present.signal.aborted) run()
  },

  /** Only the visit's own store starts and ends it. */
  begin(): void {
    present.abort()
    present = new AbortController()
    for (const start of starts) start()
  },
  end(): void {
    present.abort()
  },
}
