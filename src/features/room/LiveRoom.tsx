import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSocket } from '@/core/connection/socket'
import { clearCaptureContext, setCaptureContext } from '@/core/faults/captures'
import { goBackFromGame } from '@/features/games/inRoom/closeGame'
import { keepJoined } from '@/features/visit/door/keepJoined'
import { RoomDoor } from '@/features/visit/door/RoomDoor'
import { roomLayers } from '@/features/visit/roomLayers'
import { exitRoom, useRoomVisit } from '@/features/visit/roomVisit'
import { roomVoice } from '@/features/visit/roomVoice'
import { isInside, useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { onBack } from '@/platform/screen/onBack'
import { setRoomRefreshRate } from '@/platform/screen/refreshRate'
import { colors } from '@/ui/theme'
import { RoomPage } from './page/RoomPage'
import './areaFiles'

/** The room page: a new one for each visit. It stays mounted while the room is minimised. */
export function LiveRoom() {
  const { socket, isConnected } = useSocket()
  const { top: paddingTop } = useSafeAreaInsets()
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const isIn = useRoom(isInside)
  const isWaiting = useRoom((room) => room.phase === 'loading')
  const roomId = useRoom(({ room }) => room?._id)
  const roomName = useRoom(({ room }) => room?.roomName)

  useEffect(() => keepJoined(socket, isConnected), [socket, isConnected])
  useEffect(() => roomVoice.joinPage(), [])
  useEffect(() => {
    setCaptureContext({ context: 'LiveRoom', roomId, roomName })
    return clearCaptureContext
  }, [roomId, roomName])
  useEffect(() => {
    // Effects and seats move smoothly even where the phone would rather save power.
    setRoomRefreshRate(60)
    return () => setRoomRefreshRate(0)
  }, [])
  useEffect(() => (isMinimized ? undefined : onBack(goBack)), [isMinimized])

  if (!isIn) return <Outside isWaiting={isWaiting} />
  return (
    <View style={[styles.page, { paddingTop }]}>
      <RoomPage />
    </View>
  )
}

/** Sheets lie above games. */
const goBack = () => roomLayers.closeTop() || goBackFromGame()

/** While the room loads, and behind questions at its door. */
function Outside({ isWaiting }: { isWaiting: boolean }) {
  const t = useText('liveRoom')
  const { isConnected } = useSocket()
  const room = useRoomVisit((visit) => visit.backgroundRoom)
  const wait = t(isConnected ? 'room.loadingRoom' : 'room.connectingToServer')
  return <RoomDoor room={room} wait={isWaiting ? wait : undefined} onLeave={exitRoom} />
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.background } })
