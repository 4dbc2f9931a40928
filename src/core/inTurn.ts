const last = new Map<string, Promise<unknown>>()

/** Work on one entry follows one another, reading included: two that overlap would undo each other. */
export function inTurn<Result>(entry: string, work: () => Promise<Result>): Promise<Result> {
  const result = (last.get(entry) ?? Promise.resolve()).then(work)
  const end = result
    .catch(() => {})
    .then(() => {
      if (last.get(entry) === end) last.delete(entry)
    })
  last.set(entry, end)
  return result
}
