/*
 * Shows the parts of a table in the gallery, with a board that works without a server. The board
 * example has a controller of its own, fed with sample snapshots. Its buttons load a changed
 * board, or load the plain sample and then push a move onto it as the server's event would. Pieces
 * can be pressed only until such a button is used, and "My move" allows it again.
 */
import type { Ludo106Snapshot, LudoGameEvents } from '@protocol/ludo'
import { useEffect, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { Ludo106Controller } from '../controller/Ludo106Controller'
import { OverlayExamples } from '../overlays/OverlayExamples'
import { Board } from './Board'
import { DiceExamples } from './DiceExamples'
import { SeatExamples } from './SeatExamples'
import { sampleBoard } from './sampleBoard'

/** What a table of Ludo is made of. */
export const Gallery = () => (
  <>
    <BoardExample />
    <SeatExamples />
    <DiceExamples />
    <OverlayExamples />
  </>
)

type Moved = LudoGameEvents['l106:moved']

/**
 * One step that ends on the prop's square: a prop at 30 gives from 29, to 30 and the path [30].
 */
function ontoProp(prop: NonNullable<Moved['prop']>): Moved {
  return { uid: 'Can', pieceId: 0, from: prop.pos - 1, to: prop.pos, path: [prop.pos], prop }
}

/**
 * A path leaves out the square the piece starts from and lists each one it walks over. The door's
 * path ends at 36, where the door stands, while `to` is already 49, where it leads. Captured
 * pieces come in `kickBacks`, with the square they are taken from.
 */
const moves: [name: string, Moved][] = [
  ['Six steps', { uid: 'Can', pieceId: 0, from: 27, to: 33, path: [28, 29, 30, 31, 32, 33] }],
  ['Out of the base', { uid: 'Can', pieceId: 1, from: 0, to: 27, path: [27] }],
  [
    'Capture',
    { uid: 'Can', pieceId: 3, from: 33, to: 35, path: [34, 35], kickBacks: [{ uid: 'Mert', pieceId: 0, from: 35 }] },
  ],
  [
    'Door',
    { uid: 'Can', pieceId: 3, from: 33, to: 49, path: [34, 35, 36], prop: { type: 'door', pos: 36, doorToPos: 49 } },
  ],
  ['Missile', ontoProp({ type: 'missile', pos: 30, kickBacks: [{ uid: 'Deniz', pieceId: 0, from: 9 }] })],
  ['Missile without a target', ontoProp({ type: 'missile', pos: 30 })],
  ['Bomb', ontoProp({ type: 'bomb', pos: 43 })],
  ['Dice', ontoProp({ type: 'dice', pos: 4 })],
  ['Ice', ontoProp({ type: 'ice', pos: 17, iceUid: 'Ayse' })],
  ['Home', { uid: 'Can', pieceId: 2, from: 304, to: 306, path: [305, 306] }],
]

/**
 * Each change replaces whole fields of the sample: an empty `props` leaves a board without any.
 */
const boards: [name: string, Partial<Ludo106Snapshot>][] = [
  ['Quick', { mode: 1, props: [] }],
  ['Green', { myUid: 'Ayse', turn: { uid: 'Ayse', phase: 'roll', timeLeftMs: 8000 } }],
  ['Watching', { myUid: '', turn: null }],
]

/**
 * Keys are the uid and the piece's id. Both sets live outside the component, so a new render hands
 * the board the same objects.
 */
const movable = new Set(['Can:0', 'Can:1', 'Can:3'])
const nothing = new Set<string>()

function BoardExample() {
  const { width } = useWindowDimensions()
  // Made in the initializer, so later renders keep this controller instead of building another.
  const [controller] = useState(() => new Ludo106Controller('gallery'))
  const [picked, setPicked] = useState<string | null>(null)
  const [isMyMove, setIsMyMove] = useState(true)
  const [said, setSaid] = useState('Nothing chosen')

  useEffect(() => {
    // React may run an effect again after its cleanup, as strict mode does in development. The
    // controller has then been disposed of, so it is revived before it gets a snapshot.
    controller.revive()
    controller.applySnapshot(sampleBoard())
    return () => controller.dispose()
  }, [controller])

  // The snapshot comes first, since the move starts from the squares it sets. Loading it each time
  // also lets the same move be played again and again. The picker is closed because its piece may
  // now stand elsewhere.
  function show(change: Partial<Ludo106Snapshot>, move?: Moved) {
    setPicked(null)
    setIsMyMove(false)
    controller.applySnapshot(sampleBoard(change))
    if (move) controller.push('l106:moved', move)
  }

  return (
    <>
      <View style={{ marginHorizontal: -12, marginBottom: 12 }}>
        <Board
          controller={controller}
          width={Math.min(500, width - 8)}
          selectable={isMyMove ? movable : nothing}
          onPiecePress={({ key }) => {
            // A second press on the same piece closes its picker.
            setSaid(key)
            setPicked(key === picked ? null : key)
          }}
          picker={picked ? { key: picked, values: [2, 3, 6] } : null}
          onPick={(value) => setSaid(`${picked} with ${value}`)}
        />
      </View>
      <Example name={said} row>
        <Button kind="quiet" label="My move" onPress={() => setIsMyMove(true)} />
        {boards.map(([name, change]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => show(change)} />
        ))}
        {moves.map(([name, move]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => show({}, move)} />
        ))}
      </Example>
    </>
  )
}
