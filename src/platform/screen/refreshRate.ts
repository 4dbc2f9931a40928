import type { SetRefreshRate } from './refreshRate.types'

export const setRoomRefreshRate: SetRefreshRate = () => {}
