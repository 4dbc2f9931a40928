import type { DropHeldPress } from './dropHeldPress.types'

/** When a finger is lifted, browsers click whatever lies under it by then. The next press is another one. */
export const dropHeldPress: DropHeldPress = () => {
  const stop = (event: Event) => event.stopPropagation()
  window.addEventListener('click', stop, true)
  window.addEventListener('pointerdown', () => window.removeEventListener('click', stop, true), {
    capture: true,
    once: true,
  })
}
