import type { ComponentType } from 'react'
import type { RoomState } from './useRoom'

export type RoomLayer<Params = unknown> = {
  id: string
  /** Higher ones lie above. */
  order: number
  /** Mounted while this holds. A layer without it is a sheet: mounted when it is first opened. */
  when?: (room: RoomState) => boolean
  Component: ComponentType<{ visible: boolean; params?: Params; close: () => void }>
}

/** What lies on the room page: strips, effects, sheets. They register themselves; nobody edits the page. */
export const roomLayers = {
  add(_layer: RoomLayer): void {},
  /** Does nothing for an id that nobody has added. */
  open(_id: string, _params?: unknown): void {},
  close(_id: string): void {},
  /** True when there was a sheet to close. */
  closeTop(): boolean {
    return false
  },
}
