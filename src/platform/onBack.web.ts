import type { BackHandler, OnBack } from './onBack.types'

const handlers: BackHandler[] = []

export const onBack: OnBack = (handler) => {
  listen()
  // A function of its own each time, so that layers may share a handler.
  const entry = () => handler()
  handlers.push(entry)
  return () => {
    const at = handlers.indexOf(entry)
    if (at >= 0) handlers.splice(at, 1)
  }
}

let isListening = false

function listen() {
  if (isListening) return
  isListening = true

  // The top window hears "keyup" on the document and stops it there. With "keydown"
  // one press would close that window and the layer below it.
  window.addEventListener('keyup', (event) => {
    if (event.key !== 'Escape') return
    const isTaken = handlers.toReversed().some((handler) => handler())
    // Tells `pressEscape` that nobody wanted it.
    if (!isTaken) event.preventDefault()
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
