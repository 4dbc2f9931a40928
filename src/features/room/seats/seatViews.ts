import { createRef, type RefObject, useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { addRoomState, useRoom } from '@/features/visit/useRoom'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Where the seats end, from the top of the window. Null until they are drawn. */
    seatBottom: number | null
  }
}

addRoomState({ seatBottom: null })

const views = new Map<string, View>()
/** Where the seats begin, from the top of the window. */
let seatTop = 0

/** Lets effects find somebody's seat on the screen. Gives back how to forget it. */
export function registerSeatView(userId: string, view: View): () => void {
  views.set(userId, view)
  return () => {
    // Whoever has moved is already registered at the new seat.
    if (views.get(userId) === view) views.delete(userId)
  }
}

/** For the view that begins with somebody's picture. Without `collapsable={false}` phones leave it out. */
export function useSeatView(userId: string | undefined): RefObject<View | null> {
  const view = useRef<View>(null)
  useEffect(() => {
    if (userId && view.current) return registerSeatView(userId, view.current)
  }, [userId])
  return view
}

type Point = { x: number; y: number }

/** The middle of somebody's picture on their seat, in the window. Without one in view `done` gets nothing. */
export function measureRecipient(userId: string | null | undefined, done: (centre?: Point) => void): void {
  const view = views.get(userId ?? '')
  if (!view) done()
  view?.measureInWindow((left, top, width) => {
    // The name stands below the picture, which is as high as it is wide.
    const centre = { x: left + width / 2, y: top + width / 2 }
    // Some have to be scrolled to.
    const { seatBottom } = useRoom.getState()
    const isInView = centre.y >= seatTop && centre.y <= (seatBottom ?? Number.POSITIVE_INFINITY)
    done(Number.isFinite(centre.x) && isInView ? centre : undefined)
  })
}

/** The view around all seats. */
export const seatArea = createRef<View>()

/** After all that may have moved the seats, also without making them larger: browsers don't tell that by themselves. */
export function measureSeatArea(): void {
  seatArea.current?.measureInWindow((_left, top, _width, height) => {
    if (!Number.isFinite(top + height)) return
    seatTop = top
    useRoom.setState({ seatBottom: top + height })
  })
}
