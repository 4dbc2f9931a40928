// Runs in the page before the app does. React tells it of everything it has drawn, as it would tell its
// developer tools, so that the app needs no counters.

/** React's mark on what was drawn with the latest change. */
const DRAWN = 1

const counts = { seats: 0, idleSeats: 0, others: {} }
/** Name → element, for the parts that should keep still. */
const parts = new Map()
let socket = null

const children = (fiber) => {
  const list = []
  for (let child = fiber.child; child; child = child.sibling) list.push(child)
  return list
}

/** Whatever React didn't touch this time still hangs on the same branch as before. */
const changedChildren = (fiber) => (fiber.alternate?.child === fiber.child ? [] : children(fiber))

const isRedrawn = ({ type, alternate, flags }) =>
  alternate !== null && type !== null && typeof type !== 'string' && (flags & DRAWN) !== 0

/** The values a widget has read or keeps. Effects and references are new each time, and say nothing. */
function states({ memoizedState }) {
  const list = []
  for (let hook = memoizedState; hook instanceof Object && 'next' in hook; hook = hook.next) {
    const value = hook.memoizedState
    if (!(value instanceof Object && ('create' in value || 'current' in value))) list.push(value)
  }
  return list
}

/** Who sits there, or what shows for a moment: a copy is no news. */
const isSeatData = (value) => value instanceof Object && ('id' in value || 'url' in value || 'isLocked' in value)
const isSame = (a, b) => Object.is(a, b) || (isSeatData(a) && isSeatData(b) && JSON.stringify(a) === JSON.stringify(b))

function hasNews(fiber) {
  const before = states(fiber.alternate)
  return states(fiber).some((value, i) => !isSame(value, before[i]))
}

/** All widgets of a branch that were drawn again. */
const redrawn = (fiber) => [...(isRedrawn(fiber) ? [fiber] : []), ...changedChildren(fiber).flatMap(redrawn)]

const isSeat = ({ memoizedProps, type }) =>
  typeof type === 'function' && ['index', 'size', 'gap'].every((name) => name in (memoizedProps ?? {}))

function elementOf(fiber) {
  if (fiber.stateNode instanceof Element) return fiber.stateNode
  return fiber.child ? elementOf(fiber.child) : null
}

function look(fiber) {
  socket = fiber.memoizedProps?.value?.socket ?? socket
  if (isSeat(fiber)) {
    const widgets = redrawn(fiber)
    if (widgets.length > 0) counts.seats++
    if (widgets.length > 0 && !widgets.some(hasNews)) counts.idleSeats++
    return
  }
  if (isRedrawn(fiber)) {
    const element = elementOf(fiber)
    for (const [name, part] of parts) {
      if (part.contains(element)) counts.others[name] = (counts.others[name] ?? 0) + 1
    }
  }
  for (const child of changedChildren(fiber)) look(child)
}

let isCounting = false

window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  renderers: new Map(),
  inject: () => 1,
  checkDCE() {},
  onCommitFiberUnmount() {},
  onPostCommitFiberRoot() {},
  onCommitFiberRoot(_id, root) {
    if (isCounting || !socket) look(root.current)
  },
}

const seats = () => document.querySelectorAll('[role=button][aria-label^="Seat "]').length

/** Milliseconds from the next press, by finger, mouse or key, to the frame after `isThere`. */
const fromPress = (isThere) =>
  new Promise((resolve) => {
    const over = new AbortController()
    const wait = ({ timeStamp }) => {
      over.abort()
      const painted = () => resolve(performance.now() - timeStamp)
      const check = () => requestAnimationFrame(isThere() ? painted : check)
      check()
    }
    for (const press of ['pointerup', 'keydown']) {
      addEventListener(press, wait, { capture: true, signal: over.signal })
    }
  })

window.roomWatch = {
  /** Counts until the next call. */
  count(isOn, elements = {}) {
    isCounting = isOn
    if (!isOn) return counts
    parts.clear()
    for (const [name, element] of Object.entries(elements)) parts.set(name, element)
    Object.assign(counts, { seats: 0, idleSeats: 0, others: {} })
  },

  /** Listeners on the live connection, whatever they listen to. */
  listeners: () =>
    Object.values(socket._callbacks).reduce((sum, list) => sum + list.length, socket.listenersAny().length),

  /** The length of each frame. */
  async frames(ms) {
    const lengths = []
    const start = performance.now()
    let last = await new Promise(requestAnimationFrame)
    while (last - start < ms) {
      const now = await new Promise(requestAnimationFrame)
      lengths.push(now - last)
      last = now
    }
    return lengths
  },

  /** Of the last of the two below. They are called before the press: browsers carry that out before all else. */
  shown: Promise.resolve(0),

  /** Of a button, by the end of its name. */
  watchPicture(name) {
    const button = document.querySelector(`[role=toolbar] [aria-label$="${name}"]`)
    const before = button.innerHTML
    window.roomWatch.shown = fromPress(() => button.innerHTML !== before)
  },

  /** `Infinity` for a line that never shows. */
  watchLine(text, patienceMs) {
    let isThere = false
    const lines = new MutationObserver((changes) => {
      isThere ||= changes.some(({ addedNodes }) => [...addedNodes].some((node) => node.textContent.includes(text)))
    })
    lines.observe(document.body, { childList: true, subtree: true })
    const never = new Promise((resolve) => setTimeout(resolve, patienceMs, Number.POSITIVE_INFINITY))
    window.roomWatch.shown = Promise.race([fromPress(() => isThere), never]).finally(() => lines.disconnect())
  },

  /** From the next tap until so many seats are on the screen. */
  fromTapToSeats: (count) =>
    new Promise((resolve) => {
      const wait = (tap) => {
        const painted = () => resolve(performance.now() - tap)
        const check = () => requestAnimationFrame(seats() < count ? check : painted)
        check()
      }
      addEventListener('click', ({ timeStamp }) => wait(timeStamp), { capture: true, once: true })
    }),
}
