import type { SwallowClick } from './swallowClick.types'

/** A mouse clicks wherever it is let go, and does so before any timer. */
export const swallowClick: SwallowClick = () => {
  const stop = (event: Event) => event.stopPropagation()
  window.addEventListener('click', stop, true)
  setTimeout(() => window.removeEventListener('click', stop, true))
}
