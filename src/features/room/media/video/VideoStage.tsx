import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useBehind } from '@/platform/screen/behind'
import { useControls } from '@/ui/pictures/useControls'
import { colors, radius, spacing } from '@/ui/theme'
import { isCinema } from './cinema'
import { EmptyStage } from './EmptyStage'
import { OpenStage } from './OpenStage'
import { roomVideo } from './roomVideo'
import { STAGE_MARGIN, useStageSize } from './useStageSize'
import { isVideoController } from './videoState'

const CONTROLS_MS = 5000

/** What the room watches together, above its seats. Behind a game it goes on unseen. */
export function VideoStage() {
  const { width, height } = useStageSize()
  const isOn = useRoom(isCinema)
  const hasVideo = useRoom(({ video }) => video !== null)
  const isController = useRoom(isVideoController)
  const isGameOpen = useRoom((room) => room.roomGameMode)
  const [isMini, setMini] = useState(false)
  const controls = useControls(CONTROLS_MS)
  const behind = useBehind(isGameOpen)
  if (!isOn) return null

  const close = () => {
    if (isController && !roomVideo.emitStop()) return
    if (!isController && hasVideo) setMini(true)
    useRoom.setState({ hostOpen: false })
  }

  return (
    <View {...behind} style={[styles.stage, isGameOpen && styles.unseen]}>
      <View style={[styles.card, hasVideo && isMini ? styles.mini : { width, height }]}>
        {hasVideo ? (
          <OpenStage isController={isController} controls={controls} isMini={isMini} onMini={setMini} onClose={close} />
        ) : (
          <EmptyStage isController={isController} onClose={close} />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { marginTop: spacing.s6, paddingHorizontal: STAGE_MARGIN },
  unseen: { height: 0, marginTop: 0, overflow: 'hidden' },
  card: { alignSelf: 'center', overflow: 'hidden', borderRadius: radius.md, backgroundColor: colors.black },
  mini: { alignSelf: 'flex-end', width: 150, height: 84 },
})
