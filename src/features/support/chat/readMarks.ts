type Parts = {
  markRead: () => Promise<unknown>
  /** The server has heard of these. */
  marked: (ids: readonly string[]) => void
  isOver: () => boolean
}

/** Tells the server of lines that somebody has had before their eyes: what comes during one call shares the next. */
export function createReadMarks({ markRead, marked, isOver }: Parts) {
  const seen = new Set<string>()
  let isMarking = false

  return async function see(id: string): Promise<void> {
    seen.add(id)
    if (isMarking) return
    isMarking = true
    while (seen.size > 0 && !isOver()) {
      const ids = [...seen]
      seen.clear()
      await markRead()
      marked(ids)
    }
    isMarking = false
  }
}
