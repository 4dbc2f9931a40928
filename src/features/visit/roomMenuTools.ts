import { create } from 'zustand'
import { withPart } from '@/core/withPart'
import type { Translate } from '@/i18n/textTypes'
import type { Action } from '@/ui/lists/ActionList'
import type { RoomState } from './useRoom'

export type RoomMenuTool = Pick<Action, 'icon' | 'material' | 'color'> & {
  id: string
  /** Lower ones come first. */
  order: number
  label: (t: Translate<'liveRoom'>) => string
  /** Whether it is there. What switches something is two tools, one for each way. */
  when?: (room: RoomState) => boolean
  /** In place of an icon: its address. Such a one stands among what people do together. */
  picture?: string
  /** The menu opens, with this in it. */
  onOpen?: () => unknown
  /** The menu stays open unless it closes it. */
  run: (close: () => void) => unknown
}

export const useRoomMenuTools = create<readonly RoomMenuTool[]>(() => [])

/** What areas add to the room's menu, each in its own `NAME.room.ts`. */
export const roomMenuTools = {
  add(tool: RoomMenuTool): void {
    useRoomMenuTools.setState((tools) => withPart(tools, tool), true)
  },
}
