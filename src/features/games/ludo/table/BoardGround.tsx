import { canonicalPoint, EARTH_SQUARES, rotatePt, STAR_SQUARES } from '@protocol/rules/ludoBoard'
import { StyleSheet } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { IMG, IMG_FILL, PROP } from '../ludoAssets'

type Ground = { controller: Ludo106Controller; cell: number }

/** The squares, and what lies on them. */
export function BoardGround({ controller, cell }: Ground) {
  const rot = useLudo(controller, (state) => state.rot)
  const square = { cell, rot }
  return (
    <>
      <FrescoImage source={IMG.board} style={[IMG_FILL, { transform: [{ rotate: `${180 + 90 * rot}deg` }] }]} />
      {EARTH_SQUARES.map((pos) => (
        <OnSquare key={pos} {...square} pos={pos} size={0.84} picture={IMG.earth} />
      ))}
      {STAR_SQUARES.map((pos) => (
        <OnSquare key={pos} {...square} pos={pos} size={0.72} picture={IMG.defense} />
      ))}
      <BoardProps controller={controller} {...square} />
      <Locks controller={controller} {...square} />
    </>
  )
}

type Square = { cell: number; rot: number }

/** A picture in the middle of a square. `size` in cells. */
function OnSquare({ pos, size, picture, cell, rot }: Square & { pos: number; size: number; picture: string }) {
  const point = canonicalPoint(pos)
  if (!point) return null
  const { x, y } = rotatePt(point, rot)
  const side = size * cell
  const place = { left: x * cell - side / 2, top: y * cell - side / 2, width: side, height: side }
  return <FrescoImage source={picture} resizeMode="contain" style={[styles.placed, place]} />
}

function BoardProps({ controller, ...square }: Ground & Square) {
  const props = useLudo(controller, (state) => state.props)
  return props.map(({ pos, type }) => <OnSquare key={pos} {...square} pos={pos} size={1} picture={PROP[type] ?? ''} />)
}

/** In quick games, lanes open with their player's first capture. */
function Locks({ controller, ...square }: Ground & Square) {
  const mode = useLudo(controller, (state) => state.mode)
  const players = useLudo(controller, (state) => state.players)
  if (mode !== 1) return null
  return players
    .filter(({ status, kickNum = 0 }) => status !== 'surrendered' && kickNum <= 0)
    .map(({ uid, color }) => <OnSquare key={uid} {...square} pos={color * 100 + 1} size={0.8} picture={IMG.lock} />)
}

const styles = StyleSheet.create({ placed: { position: 'absolute' } })
