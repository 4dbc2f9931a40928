const PAUSE_MS = 200

/**
 * Runs steps on the microphone one after another. After a success the next one waits a moment more:
 * phones don't like it quicker.
 */
export function createAudioQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(step: () => Promise<Result>): Promise<Result> => {
    const run = last.then(async () => {
      const result = await step()
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS))
      return result
    })
    last = run.catch(() => {})
    return run
  }
}
