import { addBackHandler, askBackHandlers } from './backHandlers'
import type { OnBack } from './onBack.types'

export const onBack: OnBack = (handler, turn) => {
  listen()
  return addBackHandler(handler, turn)
}

/** Any key that an input method keeps for itself. With Escape it closes its suggestions, but the app still hears the key's end. */
const TAKEN = 229

let isListening = false

function listen() {
  if (isListening) return
  isListening = true

  let isTaken = false
  const look = ({ keyCode, repeat }: KeyboardEvent) => {
    // Held, it goes on as the app's own.
    if (!repeat) isTaken = keyCode === TAKEN
  }
  window.addEventListener('keydown', look, true)
  window.addEventListener('keyup', (event) => {
    if (event.key !== 'Escape' || (isTaken && event.isTrusted)) return
    // Prevented, it tells `pressEscape` that nobody wanted it.
    if (!askBackHandlers()) event.preventDefault()
  })

  if (!isOnSpareEntry()) window.history.pushState(spareEntry, '')
  window.addEventListener('popstate', () => {
    if (isOnSpareEntry()) return
    if (pressEscape()) return window.history.forward()
    // Nothing left to close, so the app is left. If there is nowhere to go, the next touch arms the button again.
    window.history.back()
    window.addEventListener('pointerdown', () => isOnSpareEntry() || window.history.forward(), { once: true })
  })
}

/**
 * The browser's back button can't be heard, it only leaves a history entry. So the app stands on a
 * spare one, and steps forward onto it again after each press. Adding a new one each time
 * would not do: browsers skip entries that a page adds without a click.
 */
const spareEntry = 'spare'
const isOnSpareEntry = () => window.history.state === spareEntry

/** Whatever takes the key takes the back button too, also modals and text fields. */
function pressEscape(): boolean {
  const press = new KeyboardEvent('keyup', { key: 'Escape', bubbles: true, cancelable: true })
  return (document.activeElement ?? document).dispatchEvent(press)
}
