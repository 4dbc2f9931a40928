import type { Ludo106Snapshot } from '@protocol/ludo'
import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { type AppSocket, SocketContext } from '@/core/connection/socket'
import { dialog } from '@/ui/sheets/dialog'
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

const config = {
  payDicePrices: [100, 200, 300, 400, 500],
  pranks: [
    { id: 'rose', price: 10, priceTen: 90 },
    { id: 'egg', price: 10, priceTen: 90 },
    { id: 'tomato', price: 20, priceTen: 180 },
    { id: 'slipper', price: 20, priceTen: 180 },
    { id: 'kiss', price: 1050, priceTen: 10_500 },
  ],
}

/** Knows one game, and lets nobody play. Things may be thrown, and come back. */
function lineTo(snapshot: Ludo106Snapshot | null) {
  const listeners = new Set<(data: object) => void>()
  return {
    connected: true,
    on(event: string, listener: (data: object) => void) {
      if (event === 'l106:prank') listeners.add(listener)
    },
    off(_event: string, listener: (data: object) => void) {
      listeners.delete(listener)
    },
    emit(event: string, data: object, ack: (answer: unknown) => void) {
      if (event === 'l106:config') return ack({ ok: true, config })
      if (event === 'l106:enter' && snapshot) return ack({ ok: true, snapshot })
      if (event !== 'l106:prank') return ack({ ok: false, error: 'NOT_IN_GAME' })
      for (const tell of listeners) tell({ ...data, fromUid: snapshot?.myUid })
      ack({ ok: true })
    },
  } as unknown as AppSocket
}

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
          onCall={() => {}}
          onExit={say('Exit')}
          onClose={say('Close game')}
          onGiftUser={(_uid, user) => say(`A gift for ${user}`)()}
          onOpenProfile={(uid) => say(`Profile of ${uid}`)()}
        />
      </SocketContext>
    </>
  )
}
