import { StyleSheet, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { Effects } from '../effects/Effects'
import { IMG, IMG_FILL } from '../ludoAssets'
import type { Ludo106Piece } from '../ludoState'
import { BoardGround } from './BoardGround'
import { CELLS, frameHeightFor, sideFor } from './boardSizes'
import { type DiceChoice, DicePicker } from './DicePicker'
import { Pieces } from './Pieces'
import { Yards } from './Yards'

type BoardProps = {
  controller: Ludo106Controller
  width: number
  /** Keys of the pieces that may be tapped. */
  selectable: Pick<ReadonlySet<string>, 'has'>
  onPiecePress: (piece: Ludo106Piece) => void
  /** Open above a piece: with which value it shall move. */
  picker: DiceChoice | null
  onPick: (value: number) => void
}

/** The board of one game, as its user sees it. As high as `frameHeightFor(width)`. */
export function Board({ controller, width, selectable, onPiecePress, picker, onPick }: BoardProps) {
  const side = sideFor(width)
  const parts = { controller, cell: side / CELLS }
  return (
    <View style={[styles.frame, { width, height: frameHeightFor(width) }]}>
      <FrescoImage source={IMG.boardBorder} resizeMode="stretch" style={IMG_FILL} />
      <View style={{ width: side, height: side }}>
        <BoardGround {...parts} />
        <Yards {...parts} />
        <Pieces {...parts} selectable={selectable} onPress={onPiecePress} />
        <EffectLayer {...parts} />
        {picker && <DicePicker {...parts} choice={picker} onPick={onPick} />}
      </View>
    </View>
  )
}

function EffectLayer({ controller, cell }: { controller: Ludo106Controller; cell: number }) {
  const effects = useLudo(controller, (state) => state.effects)
  const rot = useLudo(controller, (state) => state.rot)
  return <Effects effects={effects} cell={cell} rot={rot} />
}

const styles = StyleSheet.create({ frame: { alignItems: 'center', justifyContent: 'center' } })
