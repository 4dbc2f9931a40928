import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useBehind } from '@/platform/behind'
import { colors, radius, spacing } from '@/ui/theme'
import { ROOM_WIDTH } from '../../seats/computeSeatLayout'
import { useRoom } from '../../session/useRoom'
import { isCinema } from './cinema'
import { EmptyStage } from './EmptyStage'
import { OpenStage } from './OpenStage'
import { roomVideo } from './roomVideo'
import { useControls } from './useControls'
import { isVideoController } from './videoState'

/** Header, chat and buttons of the room, which a phone on its side has to show too. */
const REST_HEIGHT = 264

/** What the room watches together, above its seats. Behind a game it goes on unseen. */
export function VideoStage() {
  const { width, height } = useWindowDimensions()
  const isOn = useRoom(isCinema)
  const hasVideo = useRoom(({ video }) => video !== null)
  const isController = useRoom(isVideoController)
  const isGameOpen = useRoom((room) => room.roomGameMode)
  const [isMini, setMini] = useState(false)
  const controls = useControls()
  const behind = useBehind(isGameOpen)
  if (!isOn) return null

  const close = () => {
    if (isController && !roomVideo.emitStop()) return
    if (!isController && hasVideo) setMini(true)
    useRoom.setState({ hostOpen: false })
  }
  const cardWidth = Math.min(Math.min(width, ROOM_WIDTH) - 2 * MARGIN, ((height - REST_HEIGHT) * 16) / 9)
  const size = { width: cardWidth, height: Math.round((cardWidth * 9) / 16) }

  return (
    <View {...behind} style={[styles.stage, isGameOpen && styles.unseen]}>
      <View style={[styles.card, hasVideo && isMini ? styles.mini : size]}>
        {hasVideo ? (
          <OpenStage isController={isController} controls={controls} isMini={isMini} onMini={setMini} onClose={close} />
        ) : (
          <EmptyStage isController={isController} onClose={close} />
        )}
      </View>
    </View>
  )
}

const MARGIN = 6

const styles = StyleSheet.create({
  stage: { marginTop: spacing.s6, paddingHorizontal: MARGIN },
  unseen: { height: 0, marginTop: 0, overflow: 'hidden' },
  card: { alignSelf: 'center', overflow: 'hidden', borderRadius: radius.md, backgroundColor: colors.black },
  mini: { alignSelf: 'flex-end', width: 150, height: 84 },
})
