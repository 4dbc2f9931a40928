import type { TakeFocus } from './takeFocus.types'

/** Nobody is busy with anything that is within reach. */
function isFocusFree(): boolean {
  const { activeElement, body } = document
  return !activeElement || activeElement === body || activeElement.closest('[inert]') !== null
}

export const takeFocus: TakeFocus = (view) => {
  const element = view as unknown as HTMLElement | null
  if (!element || !isFocusFree()) return
  const isForKeys = element.tabIndex >= 0
  if (!isForKeys) element.tabIndex = -1
  // Browsers mark whatever follows a text field. That helps with keys, and neither ears nor fingers.
  element.style.outline = isForKeys && matchMedia('(pointer: fine)').matches ? '' : 'none'
  element.focus({ preventScroll: true })
  if (!isForKeys) return
  // Whoever comes back with keys sees where they are. From another app they come back to what never lost the focus.
  element.onblur = () => {
    if (document.activeElement !== element) element.style.removeProperty('outline')
  }
}
