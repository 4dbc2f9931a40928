export type SeatLayout = {
  /** Seats by seat number minus one, row by row. */
  rows: number[][]
  cols: number
  seatGap: number
  rowGap: number
  /** Diameter of a seat. */
  seatSize: number
}

const MAX_SEAT = 68
/** Wider windows show the room as a column. */
export const ROOM_WIDTH = 560

/** So many rows leave room for the hearts and crowns that reach out of their seats. */
const MOST_WITH_ROOM = 15

/** These begin with a short row: the host's place of honour. */
const firstRow: Record<number, number> = { 5: 1, 9: 1, 12: 2 }

/** Places a room's seats in a window of this width. */
export function computeSeatLayout(count: number, windowWidth: number): SeatLayout {
  const width = Math.min(windowWidth, ROOM_WIDTH)
  const cols = columnsFor(count)
  const isDense = cols >= 6
  const usable = width - (isDense ? 12 : 48)
  const wanted = isDense ? { seat: 40, gap: 12 } : { seat: 46, gap: 26 }
  const seatGap = Math.min(wanted.gap, Math.max(4, Math.floor((usable - cols * wanted.seat) / (cols - 1))))
  const seatSize = Math.min(MAX_SEAT, Math.floor((usable - (cols - 1) * seatGap) / cols))
  const rowGap = count > MOST_WITH_ROOM ? 10 : Math.round(0.4 * seatSize)
  return { rows: rowsOf(count, cols), cols, seatGap, rowGap, seatSize }
}

function columnsFor(count: number): number {
  if (count <= 2) return 2
  if (count <= 9) return 4
  return count === 30 ? 6 : 5
}

function rowsOf(count: number, cols: number): number[][] {
  const rows: number[][] = []
  for (let next = 0; next < count; ) {
    const length = Math.min(next === 0 ? (firstRow[count] ?? cols) : cols, count - next)
    const start = next
    rows.push(Array.from({ length }, (_, i) => start + i))
    next += length
  }
  return rows
}
