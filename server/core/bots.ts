/** What simulated people do again and again. They hold still until somebody wakes them. */
export function createBots() {
  const habits: (() => void)[] = []
  /** Changes with every start and stop, so that what is under way ends. */
  let run = 0
  let isAwake = false

  return {
    /** `pause` gives the milliseconds until the next `step`. */
    add(pause: () => number, step: () => void) {
      habits.push(() => {
        const mine = run
        const next = () => {
          const timer = setTimeout(() => {
            if (mine !== run) return
            step()
            next()
          }, pause())
          timer.unref()
        }
        next()
      })
    },

    isAwake: () => isAwake,
    wake() {
      run++
      isAwake = true
      for (const begin of habits) begin()
    },
    rest() {
      run++
      isAwake = false
    },
  }
}

export type Bots = ReturnType<typeof createBots>
