import { useEffect, useRef, useState } from 'react'
import { type AppSocket, useSocket } from '@/core/connection/socket'
import { type SocketHandlers, useSocketEvents } from '@/core/connection/useSocketEvents'
import { fieldsOf } from '@/core/records'
import { useResync } from '@/core/useResync'
import { currentRoomId } from '@/features/visit/roomVisit'

type InRoom = { roomId: string }
type Line = AppSocket | null

type RoomTableProps<Table> = {
  /** Null: the room has none. Undefined: nobody knows, and what is known stays. */
  load: (line: Line, roomId: string) => Promise<Table | null | undefined>
  /** Those that concern the room. `take` is for the tables that they bring, `forget` for when nothing is known any more. */
  events: (take: (table: Table | null | undefined) => void, forget: () => void) => SocketHandlers
}

/** A table that the server keeps for the room: everybody there sees the same one, and asks for changes. */
export function useRoomTable<Table extends InRoom>({ load, events }: RoomTableProps<Table>) {
  const { socket } = useSocket()
  const [roomId] = useState(currentRoomId)
  /** Undefined while nothing is known of it; null when there is none. */
  const [table, setTable] = useState<Table | null>()
  const [isLoading, setLoading] = useState(true)
  const [busy, setBusy] = useState<string | null>(null)
  const loads = useRef(0)
  const isAsking = useRef(false)
  /** Events bring whole tables: whatever was asked before the last one is answered by it. */
  const latest = useRef(table)
  useEffect(() => {
    latest.current = table
  }, [table])

  function take(news: Table | null | undefined) {
    if (news === null || (news && String(news.roomId) === roomId)) setTable(news)
  }

  /** The newest answer counts: on a line that has gone, the last one comes late. */
  async function reload(): Promise<void> {
    const run = ++loads.current
    setLoading(true)
    const before = latest.current
    const answer = await load(socket, roomId)
    if (run !== loads.current) return
    if (latest.current === before) take(answer)
    setTable((known) => known ?? null)
    setLoading(false)
  }
  // Not waited for, or a line that has gone would keep the next reason back.
  useResync(() => void reload())
  useSocketEvents(
    events(take, () => setTable(undefined)),
    { roomId },
  )

  /**
   * One wish at a time, `busy` by its name meanwhile. Null: there is nothing to say. Another one was on its way, or its
   * answer got lost, and the table has shown what became of it. `tableIn`: what an answer says of the table.
   */
  async function send<Reply>(
    name: string,
    ask: (line: Line, roomId: string) => Promise<Reply>,
    tableIn?: (reply: Reply) => Table | null | undefined,
  ): Promise<Reply | null> {
    if (isAsking.current) return null
    isAsking.current = true
    const before = latest.current
    setBusy(name)
    const reply = await ask(socket, roomId)
    isAsking.current = false
    setBusy(null)
    const isTold = latest.current !== before
    if (!isTold) take(tableIn?.(reply))
    return isTold && fieldsOf(reply).error === 'ack_timeout' ? null : reply
  }

  return { table, busy, isLoading, reload, send }
}
