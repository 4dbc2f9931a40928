/** The room somebody is in now. Ends, with all that belongs to it, before the room is left. */
export const visit = {
  /** Take it before an `await`, test `aborted` after it. Requests accept it too. */
  get signal(): AbortSignal {
    return new AbortController().signal
  },
  /** A timer that ends with the visit. */
  after(ms: number, run: () => void): () => void {
    const timer = setTimeout(run, ms)
    return () => clearTimeout(timer)
  },
}
