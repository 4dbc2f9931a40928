import { type ReactNode, useState } from 'react'
import { useAfterInRoom } from '@/features/visit/useAfterInRoom'
import { type RoomState, useRoom } from '@/features/visit/useRoom'
import { AtRest } from '@/ui/lists/AtRest'

/** What so many people wear moves at once. Each frame is a dozen pictures, and phones grow warm of hundreds. */
const MOST = 8
const NEW_MS = 2000

type SeatCalmProps = {
  /** Ids of those to whom it belongs. */
  people: readonly string[]
  children: ReactNode
}

/** Where many sit, what people wear moves only while they speak or have just come. */
export function SeatCalm({ people, children }: SeatCalmProps) {
  const isLively = useRoom((room) => people.some((id) => movesIn(room, id)))
  const isNew = useNew(people.join())
  return <AtRest value={!isLively && !isNew}>{children}</AtRest>
}

function movesIn({ seats, speakers }: RoomState, userId: string): boolean {
  const seated = seats.flatMap((slot) => slot?.id ?? [])
  if (seated.length <= MOST) return true
  return speakers.has(userId) && seated.filter((id) => speakers.has(id)).indexOf(userId) < MOST
}

/** True for a moment after it has changed. */
function useNew(value: string): boolean {
  const [last, setLast] = useState({ value, isNew: false })
  if (last.value !== value) setLast({ value, isNew: true })
  const end = () => setLast((now) => (now === last ? { ...last, isNew: false } : now))
  useAfterInRoom(last.isNew && NEW_MS, end, last)
  return last.isNew
}
