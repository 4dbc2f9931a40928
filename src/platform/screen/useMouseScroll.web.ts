import { useEffect, useEffectEvent } from 'react'
import type { UseMouseScroll } from './useMouseScroll.types'

export const useMouseScroll: UseMouseScroll = (row, isHeld) => {
  const mustRest = useEffectEvent(() => isHeld === true)
  const canBeHeld = isHeld !== undefined

  useEffect(() => {
    const element: HTMLElement | undefined = row.current?.getScrollableNode()
    return element && followMouse(element, canBeHeld ? () => mustRest() : undefined)
  }, [row, canBeHeld])
}

/** A hand that moves this little means to click. */
const CLICK_PX = 5

function followMouse(row: HTMLElement, mustRest?: () => boolean): () => void {
  const off = new AbortController()
  const { signal } = off
  const hasPages = getComputedStyle(row).scrollSnapType !== 'none'
  let from: { x: number; left: number } | null = null
  let isDragged = false

  if (mustRest) {
    // Browsers look when a finger comes down whether anybody may object, so it has to be there before.
    row.addEventListener('touchmove', (event) => mustRest() && event.preventDefault(), { signal, passive: false })
  }
  row.addEventListener('dragstart', (event) => event.preventDefault(), { signal })
  row.addEventListener(
    'mousedown',
    ({ clientX }) => {
      from = { x: clientX, left: row.scrollLeft }
      isDragged = false
    },
    { signal },
  )
  window.addEventListener(
    'mousemove',
    ({ clientX }) => {
      if (!from || mustRest?.() || (!isDragged && Math.abs(clientX - from.x) < CLICK_PX)) return
      isDragged = true
      // Otherwise the row would jump from page to page below the mouse.
      row.style.scrollSnapType = 'none'
      row.scrollLeft = from.left - (clientX - from.x)
    },
    { signal },
  )
  window.addEventListener(
    'mouseup',
    ({ clientX }) => {
      if (from && isDragged && hasPages) turnPage(row, from.left, from.x - clientX)
      from = null
    },
    { signal },
  )
  // What the mouse was let go on must not open.
  row.addEventListener('click', (event) => isDragged && event.stopPropagation(), { signal, capture: true })

  return () => off.abort()
}

/** Glides to the page the hand was heading for. Snapping begins again only there: it would jump. */
function turnPage(row: HTMLElement, left: number, way: number): void {
  const page = Math.round(left / row.clientWidth) + (Math.abs(way) > row.clientWidth / 5 ? Math.sign(way) : 0)
  // Not "scrollTo", which React Native puts its own in place of.
  row.scroll({ left: page * row.clientWidth, behavior: 'smooth' })
  setTimeout(() => {
    row.style.scrollSnapType = ''
  }, 500)
}
