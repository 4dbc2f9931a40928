/** Timers reach no further: about 24 days. */
const LONGEST_TIMER = 2 ** 31 - 1

type Job = { time: number; run: () => void; timer?: NodeJS.Timeout }

/** The service's time. The operator moves it to see what a later day brings. */
export function createClock() {
  let ahead = 0
  const jobs = new Set<Job>()
  const rounds: NodeJS.Timeout[] = []
  const now = () => Date.now() + ahead

  function wait(job: Job) {
    clearTimeout(job.timer)
    job.timer = setTimeout(
      () => {
        if (job.time > now()) return wait(job)
        jobs.delete(job)
        job.run()
      },
      Math.min(Math.max(job.time - now(), 0), LONGEST_TIMER),
    ).unref()
  }

  function setAhead(ms: number) {
    ahead = ms
    for (const job of jobs) wait(job)
  }

  return {
    now,
    move: (ms: number) => setAhead(ahead + ms),
    reset: () => setAhead(0),

    /** Runs a job when that time comes, also when the operator moves the clock there. Gives what calls it off. */
    at(time: number, run: () => void): () => void {
      const job: Job = { time, run }
      jobs.add(job)
      wait(job)
      return () => {
        clearTimeout(job.timer)
        jobs.delete(job)
      }
    },

    /** Again and again, wherever the operator moves the clock. */
    every(ms: number, run: () => void): void {
      rounds.push(setInterval(run, ms).unref())
    },

    /** What still waits would keep the whole service in memory. */
    stop() {
      for (const { timer } of jobs) clearTimeout(timer)
      jobs.clear()
      for (const round of rounds) clearInterval(round)
    },
  }
}

export type Clock = ReturnType<typeof createClock>
