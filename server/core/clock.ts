/** The service's time. The operator moves it to see what a later day brings. */
export function createClock() {
  let ahead = 0
  return {
    now: () => Date.now() + ahead,
    move: (ms: number) => {
      ahead += ms
    },
    reset: () => {
      ahead = 0
    },
  }
}

export type Clock = ReturnType<typeof createClock>
