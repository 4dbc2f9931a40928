/** The room page. Stays mounted while the room is minimised. */
export function LiveRoom() {
  return null
}
