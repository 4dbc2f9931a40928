import type { KeyboardEvent } from 'react'

/** While a key is held, browsers press its button thirty times a second. */
export const oneKeyPress: object = {
  onKeyDownCapture(event: KeyboardEvent) {
    // Others lead on, or scroll.
    if (!event.repeat || !['Enter', ' '].includes(event.key)) return
    event.preventDefault()
    event.stopPropagation()
  },
}
