import { useEffect } from 'react'
import { useText } from '@/i18n/useText'
import { onRoomNotice, startRoomKeepAlive, stopRoomKeepAlive } from '@/platform/roomKeepAlive'
import { exitRoom, restoreRoom, UNNAMED, useRoomVisit } from './roomVisit'
import { useRoom } from './useRoom'

/** During a visit the app goes on in the pocket. The phone shows a notice for it, which leads back into the room or out of it. */
export function useRoomNotice(): void {
  const t = useText('liveRoom')
  const isRoomActive = useRoomVisit((visit) => visit.isRoomActive)
  const { roomName: name = UNNAMED } = useRoomVisit((visit) => visit.backgroundRoom) ?? {}
  const roomName = name === UNNAMED ? t('partySquare.room') : name
  const isSeated = useRoom((room) => room.mySeat !== null)
  const leave = t('room.leave')
  const kind = t('room.title')

  useEffect(() => {
    if (isRoomActive) startRoomKeepAlive({ roomName, leave, kind, isSeated })
  }, [isRoomActive, roomName, leave, kind, isSeated])

  useEffect(() => (isRoomActive ? () => void stopRoomKeepAlive() : undefined), [isRoomActive])

  useEffect(() => onRoomNotice({ open: restoreRoom, leave: exitRoom }), [])
}
