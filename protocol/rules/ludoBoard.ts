/** Green, yellow, blue, red. */
export type LudoColor = 1 | 2 | 3 | 4
export type DiceValue = 1 | 2 | 3 | 4 | 5 | 6

/** In cells of the board, 15 on each side, as it lies with green at the top left. */
export type BoardPoint = { x: number; y: number }

/**
 * Where a piece stands: 0 in its base; 1 to 52 on the track, where 1 follows 52; 101 to 105 in the home lane of
 * colour 1, 106 at its finish, and so on for the others.
 */
export type BoardPos = number

const SIZE = 15
/** Squares that everybody walks on. */
export const TRACK = 52
const FINISH = 6

/** Corners of the track, between which it runs straight. */
const corners: readonly (readonly [pos: number, x: number, y: number])[] = [
  [1, 1, 6],
  [5, 5, 6],
  [6, 6, 5],
  [11, 6, 0],
  [13, 8, 0],
  [18, 8, 5],
  [19, 9, 6],
  [24, 14, 6],
  [26, 14, 8],
  [31, 9, 8],
  [32, 8, 9],
  [37, 8, 14],
  [39, 6, 14],
  [44, 6, 9],
  [45, 5, 8],
  [50, 0, 8],
  [52, 0, 6],
]

const track: readonly BoardPoint[] = corners.slice(0, -1).flatMap(([from, x, y], i) => {
  const [to, endX, endY] = corners[i + 1] as (typeof corners)[number]
  const steps = to - from
  const isLast = i === corners.length - 2
  return Array.from({ length: steps + Number(isLast) }, (_, step) => ({
    x: x + ((endX - x) * step) / steps,
    y: y + ((endY - y) * step) / steps,
  }))
})

type Side = {
  laneAt: number
  base: BoardPoint
  lane: BoardPoint
  towards: BoardPoint
  finish: BoardPoint
}

const sides: Record<LudoColor, Side> = {
  1: { laneAt: 51, base: at(0, 0), lane: at(1, 7), towards: at(1, 0), finish: at(6.55, 7.5) },
  2: { laneAt: 12, base: at(9, 0), lane: at(7, 1), towards: at(0, 1), finish: at(7.5, 6.55) },
  3: { laneAt: 25, base: at(9, 9), lane: at(13, 7), towards: at(-1, 0), finish: at(8.45, 7.5) },
  4: { laneAt: 38, base: at(0, 9), lane: at(7, 13), towards: at(0, -1), finish: at(7.5, 8.45) },
}

function at(x: number, y: number): BoardPoint {
  return { x, y }
}

const isColor = (color: number): color is LudoColor => color in sides
const middleOf = ({ x, y }: BoardPoint): BoardPoint => at(x + 0.5, y + 0.5)

export const START_POS: Readonly<Record<LudoColor, number>> = { 1: 1, 2: 14, 3: 27, 4: 40 }
export const EARTH_SQUARES: readonly number[] = Object.values(START_POS)
export const STAR_SQUARES: readonly number[] = [9, 22, 35, 48]
/** Nobody is captured there. */
export const SAFE_SQUARES: readonly number[] = [...EARTH_SQUARES, ...STAR_SQUARES]

export const isFinishPos = (pos: BoardPos): boolean => pos > 100 && pos % 100 === FINISH

/** Of a home lane or a finish. */
export const colorOfLane = (pos: BoardPos): number | null => (pos > 100 ? Math.floor(pos / 100) : null)

/** null for the base, and for what is no position. */
export function canonicalPoint(pos: BoardPos): BoardPoint | null {
  const [color, place] = [colorOfLane(pos), pos % 100]
  if (color === null) return track[pos - 1] ? middleOf(track[pos - 1] as BoardPoint) : null
  if (!isColor(color) || place < 1 || place > FINISH) return null
  const { lane, towards, finish } = sides[color]
  if (place === FINISH) return finish
  return middleOf(at(lane.x + towards.x * (place - 1), lane.y + towards.y * (place - 1)))
}

export function canonicalBaseSlot(color: LudoColor, pieceId: number): BoardPoint {
  const id = Math.min(3, Math.max(0, pieceId))
  const { x, y } = sides[color].base
  return at(x + (id % 2 === 0 ? 1.9 : 4.1), y + (id < 2 ? 1.9 : 4.1))
}

export const canonicalBaseCenter = (color: LudoColor): BoardPoint =>
  at(sides[color].base.x + 3, sides[color].base.y + 3)

const quarter = (rotation: number): number => ((rotation % 4) + 4) % 4

/** So many quarter turns to the right. */
export function rotatePt(point: BoardPoint, rotation: number): BoardPoint {
  let turned = point
  for (let i = quarter(rotation); i > 0; i--) turned = at(SIZE - turned.y, turned.x)
  return turned
}

/** Brings a colour to the bottom left. */
export const rotationFor = (color: LudoColor | null | undefined): number => (color ? 4 - color : 0)

/** 0 top left, 1 top right, 2 bottom right, 3 bottom left. */
export const cornerOf = (color: LudoColor, rotation: number): number => quarter(color - 1 + rotation)

/** Where a piece is drawn. */
export const piecePoint = (color: LudoColor, pieceId: number, pos: BoardPos, rotation: number): BoardPoint =>
  rotatePt((pos !== 0 && canonicalPoint(pos)) || canonicalBaseSlot(color, pieceId), rotation)

const clusters: readonly (readonly BoardPoint[])[] = [
  [],
  [],
  [at(-0.22, 0), at(0.22, 0)],
  [at(-0.22, -0.22), at(0.22, -0.22), at(0, 0.22)],
  [at(-0.22, -0.22), at(0.22, -0.22), at(-0.22, 0.22), at(0.22, 0.22)],
]

/** Pieces that share a square stand beside each other. */
export const clusterOffset = (index: number, count: number): BoardPoint =>
  clusters[Math.min(4, count)]?.[index] ?? at(0, 0)

/**
 * The way of a piece, square by square, or null when it can't go so far: out of its base only with a 6, and in its
 * lane not beyond the finish. Who `passesLane` goes round once more.
 */
export function advance(color: LudoColor, pos: BoardPos, steps: number, passesLane = false): BoardPos[] | null {
  if (pos === 0) return steps === 6 ? [START_POS[color]] : null
  const path: BoardPos[] = []
  for (let now = pos, left = steps; left > 0; left--) {
    if (isFinishPos(now)) return null
    if (now > 100) now++
    else if (now === sides[color].laneAt && !passesLane) now = color * 100 + 1
    else now = (now % TRACK) + 1
    path.push(now)
  }
  return path
}

/** How many steps a piece has behind it: whose is further, is ahead. */
export function progressOf(color: LudoColor, pos: BoardPos): number {
  if (pos === 0) return 0
  if (pos > 100) return TRACK - 1 + (pos % 100)
  return ((pos - START_POS[color] + TRACK) % TRACK) + 1
}
