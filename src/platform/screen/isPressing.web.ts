/** A finger's click comes a moment after the finger has gone. */
const CLICK_MS = 50
let until = 0
let isFinger = false

/** Frames and menus keep the release to themselves. Whatever the mouse comes to next tells of it. */
const note = ({ type, pointerType, buttons, target }: PointerEvent) => {
  if (type === 'pointerdown') isFinger = pointerType === 'touch'
  // When the page moves below a mouse that rests, it comes to something, too. That tells nothing of a finger.
  if (type === 'pointerover' && isFinger) return
  const isHeld = buttons === 1 && !(target instanceof HTMLIFrameElement)
  until = isHeld ? Number.POSITIVE_INFINITY : Math.min(until, performance.now() + CLICK_MS)
}
for (const type of ['pointerdown', 'pointerover', 'pointerup', 'pointercancel'] as const)
  window.addEventListener(type, note, true)

/** Browsers click whatever lies under the finger once it is lifted. */
export const isPressing = (): boolean => performance.now() < until
