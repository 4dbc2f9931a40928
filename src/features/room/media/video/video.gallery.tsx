import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { Example } from '@/ui/Example'
import { colors, radius } from '@/ui/theme'
import { CinemaBackdrop } from './CinemaBackdrop'
import { EmptyStage } from './EmptyStage'
import { PlayerControls, type PlayerControlsProps } from './PlayerControls'
import { VideoErrorNote } from './VideoErrorNote'
import { videoPlayback, videoPosition } from './videoPlayer'

const controls: PlayerControlsProps = {
  visible: true,
  isController: true,
  hasFailed: false,
  onKeep() {},
  onHold() {},
  onMinimize() {},
  onClose() {},
}
const item = { id: '1', vid: 'yuvo-guitar' }

/** The stage of a room that watches something. Nothing plays here. */
export function Gallery() {
  useEffect(() => {
    useRoom.setState({ hostOpen: true, videoQueue: Array(12).fill(item) })
    videoPosition.set(3725)
    videoPlayback.set({ playing: true, duration: 5400 })
    return useRoom.empty
  }, [])
  return (
    <>
      <Example name="Curtain">
        <View style={styles.room}>
          <CinemaBackdrop />
        </View>
      </Example>
      <Example name="Controls: for who controls the video, and for everybody else">
        <View style={styles.stage}>
          <PlayerControls {...controls} />
        </View>
        <View style={styles.stage}>
          <PlayerControls {...controls} isController={false} />
        </View>
      </Example>
      <Example name="A video that can't be played">
        <View style={styles.stage}>
          <VideoErrorNote code={150} />
          <PlayerControls {...controls} hasFailed />
        </View>
      </Example>
      <Example name="No video yet">
        <View style={styles.stage}>
          <EmptyStage isController onClose={() => {}} />
        </View>
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  room: { height: 480, overflow: 'hidden' },
  stage: { height: 196, overflow: 'hidden', borderRadius: radius.md, backgroundColor: colors.surfaceHigh },
})
