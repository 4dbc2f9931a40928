import { nativeCall } from '../voice/nativeCall'
import type { SetRefreshRate } from './refreshRate.types'

export const setRoomRefreshRate: SetRefreshRate = (rate) => {
  nativeCall('RoomFrameRate', 'setRefreshRate', rate)
}
