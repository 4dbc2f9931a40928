import { View } from 'react-native'
import { useStore } from 'zustand'
import { useLudo } from '../controller/useLudo'
import { Board } from '../table/Board'
import type { LudoTable } from './createTable'
import type { TableGeometry } from './tableGeometry'
import { choicesOf, myTurn } from './tableRules'
import type { Reply } from './useRefusals'

type MovingBoardProps = {
  table: LudoTable
  geometry: TableGeometry
  tell: (asked: Promise<Reply | null>) => void
}

/** The board, on which the user's pieces answer to a tap while they may move. */
export function MovingBoard({ table, geometry, tell }: MovingBoardProps) {
  const isAsked = useStore(table.view, ({ asked }) => asked !== null)
  const picked = useStore(table.view, (state) => state.picked)
  const turn = useLudo(table.controller, myTurn)
  const choices = choicesOf(isAsked ? null : turn)
  const key = picked?.turn === turn ? picked?.key : undefined
  const values = key && choices.get(key)
  const { width, ...place } = geometry.board
  return (
    <View style={[{ position: 'absolute', width }, place]}>
      <Board
        controller={table.controller}
        width={width}
        selectable={choices}
        onPiecePress={(piece) => tell(table.pressPiece(piece))}
        picker={key && values ? { key, values } : null}
        onPick={(value) => key && tell(table.move(key, value))}
      />
    </View>
  )
}
