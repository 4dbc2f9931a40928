import { StyleSheet, View } from 'react-native'
import { FamilyCallPrompt } from '@/features/family/FamilyCallPrompt'
import { LiveRoom } from '@/features/room/LiveRoom'
import { useLiveRoomContext } from '@/features/room/session/LiveRoomProvider'
import { AppNavigator } from './AppNavigator'
import { RoomErrorBoundary } from './RoomErrorBoundary'

/** The pages. Hidden, not removed, while a room covers them. */
export function NavUnderlay() {
  const { isRoomActive, isMinimized } = useLiveRoomContext()
  const covered = isRoomActive && !isMinimized
  return (
    <View style={[styles.underlay, covered && styles.hidden]}>
      <AppNavigator />
    </View>
  )
}

/** The room page. It stays mounted while minimised, so voice and timers go on. */
export function LiveRoomLayer() {
  const { isRoomActive, isMinimized, exitRoom } = useLiveRoomContext()
  if (!isRoomActive) return null
  return (
    <View style={[StyleSheet.absoluteFill, isMinimized ? styles.minimized : styles.room]}>
      <RoomErrorBoundary onExit={exitRoom}>
        <LiveRoom />
      </RoomErrorBoundary>
    </View>
  )
}

export function FamilyCallLayer() {
  const { enterRoom } = useLiveRoomContext()
  return <FamilyCallPrompt onGo={enterRoom} />
}

const styles = StyleSheet.create({
  underlay: { flex: 1, backgroundColor: '#0D0D0D' },
  hidden: { display: 'none' },
  room: { zIndex: 9998 },
  minimized: { zIndex: -1, display: 'none', pointerEvents: 'none' },
})
