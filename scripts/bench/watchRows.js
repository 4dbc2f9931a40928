// Runs in the page before the app does. React tells it of everything it has drawn, as it would tell its
// developer tools, so that the app needs no counters.

/** React's mark on what was drawn with the latest change. */
const DRAWN = 1

const counts = { rows: 0, idleRows: 0 }

/** Whatever React didn't touch this time still hangs on the same branch as before. */
function* changedChildren(fiber) {
  if (fiber.alternate?.child === fiber.child) return
  for (let child = fiber.child; child; child = child.sibling) yield child
}

const isFriendRow = ({ memoizedProps }) => memoizedProps?.friend !== undefined && 'onPick' in memoizedProps

function look(fiber) {
  const { alternate, flags, memoizedProps } = fiber
  if (alternate && isFriendRow(fiber) && (flags & DRAWN) !== 0) {
    counts.rows++
    if (memoizedProps.friend === alternate.memoizedProps.friend) counts.idleRows++
  }
  for (const child of changedChildren(fiber)) look(child)
}

window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberUnmount() {},
  onCommitFiberRoot: (_id, root) => look(root.current),
}

/** Friends drawn again since the last call, and those of them about whom nothing was new. */
window.drawnRows = () => {
  const drawn = { ...counts }
  Object.assign(counts, { rows: 0, idleRows: 0 })
  return drawn
}
