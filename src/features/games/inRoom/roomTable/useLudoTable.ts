import type { Ludo106RoomTable } from '@protocol/ludo'
import { useEffect, useEffectEvent, useReducer, useState } from 'react'
import type { AppSocket } from '@/core/connection/socket'
import { useAfter } from '@/core/useAfter'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { isTyping } from '@/platform/screen/isTyping'
import { dialog } from '@/ui/sheets/dialog'
import { useHasLayers } from '@/ui/sheets/OverlayHost'
import { errorText, type LudoReply, l106r } from '../../ludo/l106'
import { ludoNotice } from '../../ludo/ludoColors'
import { changeGames } from '../gameState'
import { useRoomTable } from '../useRoomTable'
import { changeMatch, noMatch, readResult } from './matchChanges'

const TOAST_MS = 2800
/** So long a match whose end hasn't been shown stays on show at an open table. */
const LINGER_MS = 8000

type Reply = LudoReply<'l106r:start'>
/** Asks for a change of the table, `busy` by its name meanwhile. */
export type Wish = (name: string, ask: (line: AppSocket | null, roomId: string) => Promise<Reply>) => Promise<void>

/** The room's table for Ludo, and what is played there. */
export function useLudoTable(isPutAway: boolean) {
  const t = useText('screens')
  const me = useRoom((room) => room.me.id)
  const [match, change] = useReducer(changeMatch, noMatch)
  const [toast, setToast] = useState<{ text: string } | null>(null)
  const { table, busy, isLoading, reload, send } = useRoomTable<Ludo106RoomTable>({
    load: async (line, roomId) => readTable((await l106r.get(line, roomId)).table) ?? undefined,
    events: (take, forget) => ({
      'l106r:table': ({ table }) => (table ? take(readTable(table)) : forget()),
      'l106r:result'(event) {
        if (event.gameId) change({ type: 'result', gameId: event.gameId, result: readResult(event) })
      },
    }),
  })
  useEffect(() => change({ type: 'table', table }), [table])
  const isSeated = table?.seats.some((seat) => seat?.uid === me) ?? false
  useStandUp(isSeated)
  useCall(match.gameId, isSeated && isPutAway)

  const { gameId } = match
  const isLeft = table?.status === 'open'
  useAfter(isLeft && LINGER_MS, () => gameId && change({ type: 'ended', gameId }), gameId)

  function say(text: string) {
    const next = { text }
    setToast(next)
    visit.after(TOAST_MS, () => setToast((shown) => (shown === next ? null : shown)))
  }

  function reasonOf(reply: Reply): string {
    if (reply.error !== 'INSUFFICIENT_BALANCE') return errorText(t, reply)
    if (!reply.uid || String(reply.uid) === me) return t('ludo106.room.youLackBalance')
    const seat = table?.seats.find((seat) => seat?.uid === String(reply.uid))
    return t('ludo106.room.lacksBalance', { name: localizeHiddenName(seat?.name) || '?' })
  }

  const wish: Wish = async (name, ask) => {
    const reply = await send(name, ask, ({ table }) => readTable(table) ?? undefined)
    if (reply?.error === 'ALREADY_IN_GAME') void offerWay(reasonOf(reply))
    else if (reply && !reply.ok) say(reasonOf(reply))
  }
  return { table, busy, isLoading, isSeated, match, change, toast: toast?.text, wish, reload }
}

/** The lobby leads to the game in which they are. */
async function offerWay(message: string): Promise<void> {
  const t = i18n.bind('screens')
  const words = { ...ludoNotice, title: t('ludo106.title'), yes: t('common:buttons.continue'), no: t('ludo106.cancel') }
  const isSure = await dialog.ask({ ...words, message, icon: 'game-controller-outline', until: visit.signal })
  if (isSure) leaveRoomFor('Ludo106Lobby')
}

/** Four seats, whatever has come. */
const readTable = (table?: Ludo106RoomTable | null) =>
  table && { ...table, seats: [0, 1, 2, 3].map((place) => table.seats?.[place] ?? null) }

/** Brings a match that begins before those who have sat down for it, unless they are busy in the room. */
function useCall(gameId: string | null, isAwaited: boolean): void {
  const isBusy = useHasLayers()
  const call = useEffectEvent(() => {
    if (isAwaited && !isBusy && !isTyping()) changeGames({ type: 'minimized', isMinimized: false })
  })
  useEffect(() => {
    if (gameId) call()
  }, [gameId])
}

/** Whoever closes the table doesn't pay for what is played there next. */
function useStandUp(isSeated: boolean): void {
  const leave = useEffectEvent(() => {
    if (isSeated) emitSocketEvent('l106r:stand', { roomId: currentRoomId() })
  })
  useEffect(() => () => leave(), [])
}
