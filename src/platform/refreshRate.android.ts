import type { SetRefreshRate } from './refreshRate.types'
import { nativeCall } from './voice/nativeCall'

export const setRoomRefreshRate: SetRefreshRate = (rate) => {
  nativeCall('RoomFrameRate', 'setRefreshRate', rate)
}
