/**
 * Browsers hold a reader's place while rows come and go in front of it, but not while another page or a room hides the
 * list. What has moved until it shows again is made up for.
 */
export function createHiddenPlace(rows: () => Iterable<Element>) {
  let scroller: HTMLElement | null = null
  /** A row that the reader has reached, and how far down it stood. */
  let reached: { row: HTMLElement; top: number } | undefined
  let isHidden = false

  /** Within the list, to the fraction: `offsetTop` is rounded, and two of them can be two pixels out. */
  const topOf = (row: HTMLElement) =>
    row.getBoundingClientRect().top - (scroller?.firstElementChild?.getBoundingClientRect().top ?? 0)

  function remember(): void {
    if (!scroller || isHidden) return
    const { scrollTop } = scroller
    const row = ([...rows()] as HTMLElement[]).find(
      ({ offsetTop, offsetHeight }) => offsetTop + offsetHeight > scrollTop,
    )
    reached = row && { row, top: topOf(row) }
  }

  const observer = new ResizeObserver(() => {
    const wasHidden = isHidden
    isHidden = scroller?.clientHeight === 0
    // At the top, people see new rows come.
    if (wasHidden && !isHidden && scroller?.scrollTop && reached?.row.isConnected) {
      scroller.scrollTop += topOf(reached.row) - reached.top
    }
    remember()
  })

  return {
    follow(next: HTMLElement | null): void {
      observer.disconnect()
      scroller = next
      // The list itself, and all that is in it.
      for (const element of [next, next?.firstElementChild]) if (element) observer.observe(element)
    },
    /** To be called whenever other rows are in view. */
    remember,
  }
}
