import type { Ludo106Snapshot } from '@protocol/ludo'
import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { type AppSocket, SocketContext } from '@/core/socket'
import { dialog } from '@/ui/dialog'
import { Tabs } from '@/ui/Tabs'
import { sampleBoard } from '../table/sampleBoard'
import { LudoTableView } from './LudoTableView'

const names = ['Ayşe', 'Abdurrahman Gazi Öztürkoğlu', 'Can', 'Hidden User 48213']
const board = sampleBoard({
  players: sampleBoard().players.map((player, i) => ({ ...player, name: names[i], payDiceLeft: 4 })),
  turn: { uid: 'Can', phase: 'roll', timeLeftMs: 60_000 },
})
const options = [
  { pieceId: 0, values: [2, 6] },
  { pieceId: 3, values: [2] },
]

const tables: Record<string, Ludo106Snapshot | null> = {
  'Can rolls': board,
  'Can moves': { ...board, turn: { uid: 'Can', phase: 'move', timeLeftMs: 60_000, options } },
  'A robot plays': {
    ...board,
    players: board.players.map((player) => ({ ...player, status: player.uid === 'Can' ? 'robot' : undefined })),
  },
  Watching: { ...board, myUid: '' },
  Lost: null,
}

/** Knows one game, and lets nobody play. */
const lineTo = (snapshot: Ludo106Snapshot | null) =>
  ({
    connected: true,
    on() {},
    off() {},
    emit(event: string, _data: unknown, ack: (answer: unknown) => void) {
      if (event === 'l106:config') ack({ ok: true, config: { payDicePrices: [100, 200, 300, 400, 500] } })
      else if (event === 'l106:enter' && snapshot) ack({ ok: true, snapshot })
      else ack({ ok: false, error: 'NOT_IN_GAME' })
    },
  }) as unknown as AppSocket

/** A whole table, as a voice room shows it. */
export function Gallery() {
  const { width } = useWindowDimensions()
  const [name, setName] = useState('Can rolls')
  const [socket, setSocket] = useState(() => lineTo(board))
  const say = (title: string) => () => dialog.tell({ title })

  function show(next: string) {
    setName(next)
    setSocket(lineTo(tables[next] ?? null))
  }

  const nothing = async () => {}
  return (
    <>
      <Tabs items={Object.keys(tables).map((key) => ({ key, label: key }))} value={name} onChange={show} look="chips" />
      <SocketContext value={{ socket, isConnected: true, connect: nothing, disconnect: nothing }}>
        <LudoTableView
          key={name}
          variant="room"
          gameId="gallery"
          width={Math.min(480, width - 32)}
          height={560}
          onExit={say('Exit')}
          onClose={say('Close game')}
          onGiftUser={(_uid, user) => say(`A gift for ${user}`)()}
          onOpenProfile={(uid) => say(`Profile of ${uid}`)()}
        />
      </SocketContext>
    </>
  )
}
