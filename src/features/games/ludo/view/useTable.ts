import type { Ludo106ResultItem, Ludo106Snapshot, LudoGameEvents } from '@protocol/ludo'
import { useEffect, useEffectEvent, useState } from 'react'
import { useBusy } from '@/core/busy'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useReturn } from '@/core/pages/useMissed'
import { useResync } from '@/core/useResync'
import { keepAwake } from '@/platform/screen/keepAwake'
import { useSeen } from '@/ui/useSeen'
import { useLudo } from '../controller/useLudo'
import type { Ludo106State } from '../ludoState'
import { playSound } from '../sound/ludoSound'
import { createTable, type LudoTable } from './createTable'
import { isAtTable, isLive, myTurn } from './tableRules'

/** So long before the end of their turn, the user hears it. */
const LAST_MS = 3000

/** The table of one game, entered again whenever something may have been missed. */
export function useTable(gameId: string, snapshot?: Ludo106Snapshot): LudoTable {
  const [table] = useState(() => createTable(gameId, snapshot))
  const { controller } = table
  const { socket } = useSocket()
  const play =
    <Name extends keyof LudoGameEvents>(name: Name) =>
    (data: LudoGameEvents[Name]) =>
      table.receive(name, data)

  useEffect(() => table.open(), [table])
  // Not waited for: on a line that has gone, the answer would keep the next reason back.
  const enter = () => void table.enter(socket)
  useResync(enter)
  useReturn(enter)
  useSocketEvents({
    'l106:turn': play('l106:turn'),
    'l106:rolled': play('l106:rolled'),
    'l106:moved': play('l106:moved'),
    'l106:status': play('l106:status'),
    'l106:ice': play('l106:ice'),
    'l106:rank': play('l106:rank'),
    'l106:over': play('l106:over'),
    'l106:emoji': (data) => controller.showEmoji(data),
    'l106:prank': (data) => controller.showPrank(data),
  })
  return table
}

export function useLastSeconds({ controller }: LudoTable): void {
  const turn = useLudo(controller, myTurn)
  useEffect(() => {
    const waitMs = turn ? turn.deadline - LAST_MS - Date.now() : 0
    if (waitMs <= 0) return
    const timer = setTimeout(() => playSound('lastSec'), waitMs)
    return () => clearTimeout(timer)
  }, [turn])
}

/** Nothing covers the board of a match. Players have coins in it: for them, the screen stays on while others move. */
export function useAttention({ controller }: LudoTable): void {
  useBusy('game', useSeen(useLudo(controller, isLive)))
  const isOn = useSeen(useLudo(controller, isAtTable))
  useEffect(() => {
    if (!isOn) return
    keepAwake('ludo', true)
    return () => keepAwake('ludo', false)
  }, [isOn])
}

export type OnResult = (items: readonly Ludo106ResultItem[], state: Ludo106State) => void

/** Told once, however often the table is entered afterwards. */
export function useResult({ controller }: LudoTable, onResult?: OnResult): void {
  const isOver = useLudo(controller, (state) => state.over !== null)
  const tell = useEffectEvent(() => {
    const state = controller.getState()
    if (state.over) onResult?.(state.over, state)
  })
  useEffect(() => {
    if (isOver) tell()
  }, [isOver])
}
