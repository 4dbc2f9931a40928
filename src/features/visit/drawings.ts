import { AppState } from 'react-native'

/**
 * When the room's page draws what has changed: at most once per frame, and with a rest after each time, or a busy room
 * would hold up scrolling and animations on slow phones.
 */

/** So many a second nobody can follow one by one. */
const changes = createRate(32)
const moves = createRate(10)

/** Drawings that people can feel, in milliseconds. */
const SLOW_MS = 30

/** How long the page rests after a drawing that took so many milliseconds. What has changed since may shorten it. */
const rests = {
  /** What people do: it shows with the next frame. */
  none: () => 0,
  /** Who sits where: a press would meet somebody else than they see. */
  short: (took: number) => (took > SLOW_MS || moves.isHigh() ? rests.long(took) : 2 * took),
  /** All else. A busy room shows it four times a second. */
  long: (took: number) => (changes.isHigh() ? Math.min(Math.max(250, 20 * took), 1200) : 2 * took),
}
type Rest = keyof typeof rests

const widgets = new Set<() => void>()
let others: (() => void)[] = []
/** Something waits to be drawn. */
let isDue = false
let isFrameComing = false
let rest: Rest = 'long'
let planNext = () => {}

let isByItself = false

/** Around what nobody here has pressed: its changes may wait for the room's next drawing. */
export const byItself =
  <Args extends unknown[], Result>(run: (...args: Args) => Result) =>
  (...args: Args): Result => {
    const before = isByItself
    isByItself = true
    try {
      return run(...args)
    } finally {
      isByItself = before
    }
  }

export const drawings = {
  /** Called at each drawing. Gives back how to end that. */
  follow(look: () => void): () => void {
    widgets.add(look)
    return () => widgets.delete(look)
  },
  /** `soon` is for what comes by itself. All else is drawn with the next frame. */
  ask(soon: Rest = 'long'): void {
    changes.note()
    if (soon === 'short') moves.note()
    plan(soon)
  },
  /** Together with the next ones. */
  join(run: () => void): void {
    others.push(run)
    plan('long')
  },
}

function plan(wish: Rest): void {
  const soon = isByItself ? wish : 'none'
  isDue = true
  askForFrame()
  if (soon === 'long' || rest === 'none') return
  rest = soon
  planNext()
}

/**
 * Phones have frames in the pocket too, but Android shows none of them: it would keep each drawing for the way back,
 * and then make up for them all.
 */
const isInPocket = () => AppState.currentState === 'background'
AppState.addEventListener('change', () => {
  if (isDue) askForFrame()
})

function askForFrame(): void {
  if (isFrameComing || isInPocket() || widgets.size + others.length === 0) return
  isFrameComing = true
  requestAnimationFrame(draw)
}

function draw(): void {
  const start = performance.now()
  isDue = false
  rest = 'long'
  const runs = [...widgets, ...others]
  others = []
  for (const run of runs) run()

  const goOn = () => {
    planNext = () => {}
    isFrameComing = false
    if (isDue) askForFrame()
  }
  // Runs once all of it is on the screen.
  setTimeout(() => {
    const end = performance.now()
    let timer: ReturnType<typeof setTimeout>
    planNext = () => {
      clearTimeout(timer)
      timer = setTimeout(goOn, end + rests[rest](end - start) - performance.now())
    }
    planNext()
  })
}

/** Whether something has happened at least so often within the last second. */
function createRate(often: number) {
  const last: number[] = []
  return {
    note() {
      last.push(performance.now())
      if (last.length > often) last.shift()
    },
    isHigh: () => last.length === often && performance.now() - (last[0] ?? 0) < 1000,
  }
}
