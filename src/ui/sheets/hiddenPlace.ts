/**
 * Browsers hold a reader's place while rows come and go in front of it, but not while another page or a room hides the
 * list. When it shows again they may begin elsewhere, and new rows get their true height one after the other.
 */
export function createHiddenPlace(rows: () => Iterable<Element>) {
  let scroller: HTMLElement | null = null
  /** A row that the reader has reached, and how far down the list's window it stood. */
  let reached: { row: HTMLElement; top: number } | undefined
  let isHidden = false
  /** It has shown again, and nobody has touched anything since. */
  let isHeld = false

  /** To the fraction: `offsetTop` is rounded, and two of them can be two pixels out. */
  const topOf = (row: HTMLElement) => row.getBoundingClientRect().top - (scroller?.getBoundingClientRect().top ?? 0)

  function remember(): void {
    // Rows may tell of themselves before it is known that all of them are hidden.
    if (!scroller?.clientHeight || isHidden || isHeld) return
    const { scrollTop } = scroller
    const row = ([...rows()] as HTMLElement[]).find(
      ({ offsetTop, offsetHeight }) => offsetTop + offsetHeight > scrollTop,
    )
    reached = row && { row, top: topOf(row) }
  }

  /**
   * Wherever the list has been scrolled to, by whomever. Browsers scroll by whole pixels: what they round is no way,
   * or it would add up while a row above grows bit by bit.
   */
  function noteScroll(): void {
    if (!scroller?.clientHeight || isHidden || !reached?.row.isConnected) return
    const top = topOf(reached.row)
    if (Math.abs(top - reached.top) >= 1) reached.top = top
  }

  function hold(): void {
    // At the top, people see new rows come.
    if (isHeld && scroller?.scrollTop && reached?.row.isConnected) {
      scroller.scrollTop += topOf(reached.row) - reached.top
    }
    noteScroll()
  }

  function letGo(): void {
    isHeld = false
    remember()
  }

  const observer = new ResizeObserver(() => {
    const wasHidden = isHidden
    isHidden = scroller?.clientHeight === 0
    if (isHidden) isHeld = false
    else if (wasHidden) {
      isHeld = true
      for (const touch of ['pointerdown', 'wheel', 'keydown']) {
        window.addEventListener(touch, letGo, { once: true, capture: true })
      }
    }
    hold()
    remember()
  })

  return {
    follow(next: HTMLElement | null): void {
      observer.disconnect()
      scroller?.removeEventListener('scroll', noteScroll)
      next?.addEventListener('scroll', noteScroll, { passive: true })
      scroller = next
      // The list itself, and all that is in it.
      for (const element of [next, next?.firstElementChild]) if (element) observer.observe(element)
    },
    /** To be called whenever other rows are in view. */
    remember,
  }
}
