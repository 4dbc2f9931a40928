import type { ClassicTable, GameClientEvents, LudoTableOptions } from '@protocol/games'
import { useState } from 'react'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { askBare } from '@/features/visit/line/askBare'
import { useText } from '@/i18n/useText'
import { useRoomTable } from '../useRoomTable'
import { refusalText, type TableViewer } from './classicTable'

const ASK_MS = 3000
const WISH_MS = 8000

type Wishes = {
  'ludo:open_table': LudoTableOptions
  'ludo:join_table': { seat: number }
  'ludo:leave_table': object
  'ludo:start_table': object
}
export type Wish = <Name extends keyof Wishes>(name: Name, data: Wishes[Name]) => Promise<void>

/** The room's classic table, and what somebody wants of it. Only the server's events change it. */
export function useClassicTable(onStarted: () => void) {
  const t = useText('screens')
  const [me, setMe] = useState<TableViewer>()
  /** Why the last wish came to nothing. */
  const [error, setError] = useState('')

  const { table, busy, send } = useRoomTable<ClassicTable>({
    async load(line, roomId) {
      const answer = await askBare('ludo:get_table', { roomId }, ASK_MS, line)
      if (answer === 'none' || !answer?.ok) return undefined
      setMe(answer.me)
      return answer.table ?? null
    },
    events: (take) => ({
      'ludo:table_update'(news) {
        take(news)
        setError('')
      },
      'ludo:table_closed': () => take(null),
      'ludo:table_started': onStarted,
    }),
  })

  const wish: Wish = async (name, data) => {
    setError('')
    const answer = await send(name, (line, roomId) =>
      emitWithAck(line, name, { roomId, ...data } as GameClientEvents[typeof name]['data'], { timeoutMs: WISH_MS }),
    )
    if (answer && !answer.ok) setError(refusalText(t, answer))
  }
  return { table, me, isBusy: busy !== null, error, setError, wish }
}
