import type { TakeFocus } from './takeFocus.types'

export const takeFocus: TakeFocus = (view) => {
  const element = view as unknown as HTMLElement | null
  const { activeElement, body } = document
  const isFree = !activeElement || activeElement === body || activeElement.closest('[inert]') !== null
  if (!element || !isFree) return
  const isForKeys = element.tabIndex >= 0
  if (!isForKeys) element.tabIndex = -1
  // Browsers mark whatever follows a text field. That helps with keys, and neither ears nor fingers.
  element.style.outline = isForKeys && matchMedia('(pointer: fine)').matches ? '' : 'none'
  element.focus({ preventScroll: true })
}
