import { useEffect } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { clearCaptureContext, setCaptureContext } from '@/core/captures'
import { useSocket } from '@/core/socket'
import { useText } from '@/i18n/useText'
import { onBack } from '@/platform/onBack'
import { setRoomRefreshRate } from '@/platform/refreshRate'
import { colors, spacing, typography } from '@/ui/theme'
import { RoomPage } from './page/RoomPage'
import { keepJoined } from './session/keepJoined'
import { roomLayers } from './session/roomLayers'
import { useRoomVisit } from './session/roomVisit'
import { useRoom } from './session/useRoom'
import './areaFiles'

/** The room page: a new one for each visit. It stays mounted while the room is minimised. */
export function LiveRoom() {
  const { socket, isConnected } = useSocket()
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const phase = useRoom((room) => room.phase)
  const roomId = useRoom(({ room }) => room?._id)
  const roomName = useRoom(({ room }) => room?.roomName)

  useEffect(() => keepJoined(socket, isConnected), [socket, isConnected])
  useEffect(() => {
    setCaptureContext({ context: 'LiveRoom', roomId, roomName })
    return clearCaptureContext
  }, [roomId, roomName])
  useEffect(() => {
    // Effects and seats move smoothly even where the phone would rather save power.
    setRoomRefreshRate(60)
    return () => setRoomRefreshRate(0)
  }, [])
  useEffect(() => (isMinimized ? undefined : onBack(roomLayers.closeTop)), [isMinimized])

  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      {phase === 'loading' && <RoomLoading />}
      {(phase === 'joined' || phase === 'rejoining') && <RoomPage />}
    </SafeAreaView>
  )
}

function RoomLoading() {
  const t = useText('liveRoom')
  const { isConnected } = useSocket()
  return (
    <View style={styles.loading}>
      <ActivityIndicator size="large" color={colors.success} />
      <Text style={styles.words}>{t(isConnected ? 'room.loadingRoom' : 'room.connectingToServer')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg, padding: spacing.xxxl },
  words: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
})
