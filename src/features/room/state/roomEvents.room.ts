import { applyChange } from '@/features/visit/applyChange'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { updateRoomInfo } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { resolveActorName } from './actorName'

addRoomEvents({
  'voice:room_state': (data) => void applyChange('voice:room_state', data),
  'room:theme_changed': (data) => void applyChange('room:theme_changed', data),

  'room:updated'(data) {
    if (!applyChange('room:updated', data)) return
    const { room } = useRoom.getState()
    if (room) updateRoomInfo(room.roomName, room.coverImage ?? null)
    const announcement = (data.updates ?? data.room)?.announcement
    if (typeof announcement !== 'string') return
    // These two lines are English in every language.
    const editor = { name: resolveActorName(data.updatedBy, 'Room owner') }
    const isCleared = announcement.trim() === ''
    addSystemMessage(
      isCleared ? [editor, ' cleared the room announcement'] : [editor, ' edited room announcement: ', announcement],
    )
  },
})
