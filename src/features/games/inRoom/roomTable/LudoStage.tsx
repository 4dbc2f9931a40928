import { useImperativeHandle, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'
import { useRoom } from '@/features/visit/useRoom'
import { useBehind } from '@/platform/screen/behind'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { IMG, IMG_FILL } from '../../ludo/ludoAssets'
import type { SlotGameProps } from '../gameHandle'
import { away } from '../slotPanel'
import { Ludo106RoomPanel, type RoomTableHandle } from './Ludo106RoomPanel'

/** A lower stage holds no table. */
const LOWEST = 120

/** The room's own table for Ludo, in the part of the room that is free for games. */
export function LudoStage({ ref, isMinimized, onCloseRequest }: SlotGameProps) {
  const table = useRef<RoomTableHandle>(null)
  const stage = useRoom(({ gameStage }) => gameStage)
  const behind = useBehind(isMinimized)
  const width = Math.min(useWindowDimensions().width, ROOM_WIDTH)
  useImperativeHandle(
    ref,
    () => ({
      // The table asks by itself before anybody leaves a match.
      probeExit: async () => false,
      isPlaying: async () => table.current?.isPlaying() === true,
      fee: () => table.current?.fee() ?? 0,
      matchRunning: () => table.current?.tableLive() ?? null,
      leaveGame() {},
    }),
    [],
  )

  const height = stage ? stage.bottom - stage.top : 0
  return (
    <View {...behind} style={[styles.layer, isMinimized && away]}>
      <View style={styles.ground}>
        <FrescoImage source={IMG.gameBg} style={IMG_FILL} />
      </View>
      {height > LOWEST && (
        <View style={{ top: stage?.top, width, height }}>
          <Ludo106RoomPanel ref={table} width={width} height={height} active={!isMinimized} onClose={onCloseRequest} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  ground: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
