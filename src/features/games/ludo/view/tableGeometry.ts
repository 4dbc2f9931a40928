import { frameHeightFor, sideFor } from '../table/boardSizes'
import { SEAT_NAME_H, SEAT_RING } from '../table/seatSizes'

/** "room": inside a voice room, which shows through. */
export type TableVariant = 'full' | 'room'
type Box = { left: number; top: number; width: number; height: number }

/** Sizes as drawn on a board this wide. */
const BOARD = 374
const BOARD_HEIGHT = 380 / 375
const SEAT = SEAT_RING + SEAT_NAME_H
const GAP = 2

const bars = { full: { top: 60, bottom: 52, seats: 1 }, room: { top: 0, bottom: 0, seats: 0.86 } }

export const within = (min: number, value: number, max: number) => Math.max(min, Math.min(value, max))

/** Where everything stands on a table, in points from its top left: bars, two seats, the board, two seats. */
export function tableGeometry(width: number, height: number, variant: TableVariant) {
  const { top, bottom, seats } = bars[variant]
  const designHeight = top + 2 * (SEAT + GAP) * seats + bottom + BOARD * BOARD_HEIGHT
  const boardWidth = Math.max(160, Math.min(0.92 * width, (height * BOARD) / designHeight))
  const scale = within(0.45, boardWidth / BOARD, 1.25)
  const seatScale = scale * seats
  const topBar = top * scale
  const bottomBar = bottom * scale
  const boardHeight = boardWidth * BOARD_HEIGHT
  const seatHeight = SEAT * seatScale

  const columnHeight = 2 * (SEAT + GAP) * seatScale + boardHeight
  const columnTop = topBar + Math.max(0, (height - topBar - bottomBar - columnHeight) / 2)
  const boardTop = columnTop + (SEAT + GAP) * seatScale
  const lowerSeats = boardTop + boardHeight + GAP * seatScale
  const left = (width - boardWidth) / 2

  const side = sideFor(boardWidth)
  const sideLeft = left + (boardWidth - side) / 2
  const seat = (isRight: boolean, seatTop: number): Box => ({
    left: sideLeft + (isRight ? 0.6 * side : 0),
    top: seatTop,
    width: 0.4 * side,
    height: seatHeight,
  })
  return {
    scale,
    seatScale,
    topBar,
    bottomBar,
    columnTop,
    board: {
      left,
      top: boardTop - boardWidth / 21,
      width: boardWidth,
      height: frameHeightFor(boardWidth),
    } satisfies Box,
    /** By corner: top left, top right, bottom right, bottom left. */
    seats: [seat(false, columnTop), seat(true, columnTop), seat(true, lowerSeats), seat(false, lowerSeats)] as const,
    /** Of the paid dice, from the table's lower edge. */
    paidDiceBottom: height - lowerSeats + GAP * scale,
    /** From where things fly that nobody at the table throws. */
    prankOrigin: { x: width / 2, y: boardTop },
  }
}

export type TableGeometry = ReturnType<typeof tableGeometry>
