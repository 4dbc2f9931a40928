/**
 * Browsers hold a reader's place while rows come and go in front of it, but not while another page or a room hides the
 * list. What has moved until it shows again is made up for.
 */
export function createHiddenPlace() {
  let scroller: HTMLElement | null = null
  /** A row that the reader has reached, and how far down it stood. */
  let reached: { row: HTMLElement; top: number } | undefined
  let isHidden = false

  function look(): void {
    const wasHidden = isHidden
    isHidden = scroller?.clientHeight === 0
    if (!scroller || !reached?.row.isConnected || isHidden || !wasHidden) return
    // At the top, people see new rows come.
    if (scroller.scrollTop > 0) scroller.scrollTop += reached.row.offsetTop - reached.top
  }
  const observer = new ResizeObserver(look)

  return {
    follow(next: HTMLElement | null): void {
      observer.disconnect()
      scroller = next
      if (next) observer.observe(next)
    },
    /** To be called whenever other rows are in view. */
    remember(rows: Iterable<Element>): void {
      if (!scroller || scroller.clientHeight === 0) return
      const { scrollTop } = scroller
      const row = ([...rows] as HTMLElement[]).find(
        ({ offsetTop, offsetHeight }) => offsetTop + offsetHeight > scrollTop,
      )
      reached = row && { row, top: row.offsetTop }
    },
  }
}
