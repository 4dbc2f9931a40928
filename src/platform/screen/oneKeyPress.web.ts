import type { KeyboardEvent } from 'react'

/** While a key is held, browsers press its button thirty times a second. */
export const oneKeyPress: object = {
  onKeyDownCapture(event: KeyboardEvent) {
    if (!event.repeat) return
    event.preventDefault()
    event.stopPropagation()
  },
}
