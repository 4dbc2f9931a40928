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

/** What a row is about: a friend to choose, an entry of the inbox, or a post. Other widgets have none. */
function subject(props) {
  if (!(props instanceof Object)) return undefined
  const { friend, group, post } = props
  return (
    ('onPick' in props && friend) || ('openGroups' in props && group) || ('onComments' in props && post) || undefined
  )
}

function look(fiber) {
  const { alternate, flags, memoizedProps } = fiber
  const shown = subject(memoizedProps)
  if (shown && alternate && (flags & DRAWN) !== 0) {
    counts.rows++
    if (shown === subject(alternate.memoizedProps)) counts.idleRows++
  }
  // Some rows hand what they show to a widget inside.
  if (!shown) for (const child of changedChildren(fiber)) look(child)
}

window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberUnmount() {},
  onCommitFiberRoot: (_id, root) => look(root.current),
}

/** Rows drawn again since the last call, and those of them about which nothing was new. */
window.drawnRows = () => {
  const drawn = { ...counts }
  Object.assign(counts, { rows: 0, idleRows: 0 })
  return drawn
}
