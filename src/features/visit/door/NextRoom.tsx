import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { stayHere, useRoomVisit } from '../roomVisit'
import { RoomDoor } from './RoomDoor'

/** The way from one room into another, above the one somebody is still in. */
export function NextRoom() {
  const t = useText('liveRoom')
  const next = useRoomVisit((visit) => visit.nextRoom)
  // Fades out with what it showed.
  const [shown, setShown] = useState(next)
  if (next && next !== shown) setShown(next)
  return (
    <OverlaySheet visible={next !== null} animationType="fade" onRequestClose={stayHere}>
      <RoomDoor room={shown} wait={t('room.loadingRoom')} onLeave={stayHere} />
    </OverlaySheet>
  )
}
