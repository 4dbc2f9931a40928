/** A finger's click comes a moment after the finger has gone. None follows a menu, which may keep the release. */
const CLICK_MS = 50
let until = 0

const note = ({ type }: Event) => {
  until = type === 'pointerdown' ? Number.POSITIVE_INFINITY : performance.now() + CLICK_MS
}
for (const type of ['pointerdown', 'pointerup', 'pointercancel', 'contextmenu'])
  window.addEventListener(type, note, true)

/** Browsers click whatever lies under the finger once it is lifted. */
export const isPressing = (): boolean => performance.now() < until
