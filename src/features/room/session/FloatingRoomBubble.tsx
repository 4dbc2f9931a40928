/** The minimised room, as a bubble above every page. */
export function FloatingRoomBubble() {
  return null
}
