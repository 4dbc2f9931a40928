/** What these keys press besides the browser's own `<button>`, `<a>` and `<input>`. */
const pressedBy: Record<string, string> = {
  Enter: '[role=link]:not(a)',
  ' ': ':is([role=tab], [role=radio], [role=checkbox], [role=switch], [role=menuitem]):not(input)',
}

/**
 * Keys press all that can be pressed, and not only buttons. One that is held does so once, and nothing where that press has
 * taken the focus.
 */
export function followKeys(): void {
  let start: EventTarget | null = null
  const onKey = (event: KeyboardEvent) => {
    const selector = pressedBy[event.key]
    if (!selector) return
    const element = event.target as HTMLElement
    if (!event.repeat) start = element
    const presses = element.matches(selector)
    const isHeld = event.repeat && (element !== start || element.matches('button'))
    if (!presses && !isHeld) return
    event.preventDefault()
    event.stopPropagation()
    if (!event.repeat) element.click()
  }
  addEventListener('keydown', onKey, true)
}
