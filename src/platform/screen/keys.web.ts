/** The return key opens links, which browsers only do for `<a>`. A key that is held presses a button once. */
export function followKeys(): void {
  const onKey = (event: KeyboardEvent) => {
    const element = event.target as HTMLElement
    const opens = event.key === 'Enter' && element.matches('[role=link]:not(a)')
    const isHeld = event.repeat && ['Enter', ' '].includes(event.key) && element.matches('button')
    if (!opens && !isHeld) return
    event.preventDefault()
    event.stopPropagation()
    if (opens && !event.repeat) element.click()
  }
  addEventListener('keydown', onKey, true)
}
