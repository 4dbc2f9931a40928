// Runs in the page after watchRoom.js, and counts what is drawn at a Ludo table while a piece walks.

/** React's mark on what was drawn with the latest change. */
const DRAWN = 1

const counts = { walkers: 0, pieces: 0, seats: 0 }

/** Whatever React didn't touch this time still hangs on the same branch as before. */
function* changed(fiber) {
  if (fiber.alternate?.child === fiber.child) return
  for (let child = fiber.child; child; child = child.sibling) yield child
}

const isDrawnAgain = ({ alternate, flags, type }) =>
  alternate !== null && type !== null && typeof type !== 'string' && (flags & DRAWN) !== 0

const hasRedraws = (fiber) => isDrawnAgain(fiber) || [...changed(fiber)].some(hasRedraws)

const playerIn = (fiber) => fiber && (fiber.memoizedProps?.player ?? playerIn(fiber.child))

/** What a piece is drawn from, as a text. */
function looks(fiber) {
  const { piece, place } = fiber?.memoizedProps ?? {}
  return JSON.stringify([piece, place])
}

function lookAtPiece(fiber, { pieces }) {
  if (!isDrawnAgain(fiber)) return
  const { controller, pieceKey } = fiber.memoizedProps
  const isWalking = pieces.some(({ key, moving }) => moving && key === pieceKey)
  if (isWalking) counts.walkers++
  // Who shares a square with the one that leaves gets room, and has to be drawn.
  else if (controller && looks(fiber.child) === looks(fiber.child?.alternate)) counts.pieces++
}

function look(fiber) {
  const props = fiber.memoizedProps
  const table = props instanceof Object && (props.controller ?? props.table?.controller)?.getState?.()
  const isWalk = table?.pieces?.some(({ moving }) => moving)
  if (table && 'pieceKey' in props) {
    if (isWalk) lookAtPiece(fiber, table)
  } else if (table && 'corner' in props) {
    if (isWalk && playerIn(fiber)?.uid !== table.turn?.uid && hasRedraws(fiber)) counts.seats++
  } else for (const child of changed(fiber)) look(child)
}

const hook = window.__REACT_DEVTOOLS_GLOBAL_HOOK__
const { onCommitFiberRoot } = hook
let isCounting = false
hook.onCommitFiberRoot = (id, root) => {
  onCommitFiberRoot(id, root)
  if (isCounting) look(root.current)
}

/** Counts until the next call. */
window.ludoRedraws = (isOn) => {
  isCounting = isOn
  const found = { ...counts }
  Object.assign(counts, { walkers: 0, pieces: 0, seats: 0 })
  return found
}
