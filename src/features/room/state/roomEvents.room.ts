import { applyChange } from '@/features/visit/applyChange'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { updateRoomInfo } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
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
    const t = i18n.bind('liveRoom')
    const name = { name: resolveActorName(data.updatedBy, t('system.roomOwner')) }
    const isCleared = announcement.trim() === ''
    addSystemMessage(
      isCleared
        ? t.parts('system.announcementCleared', { name })
        : t.parts<typeof name | string>('system.announcementEdited', { name, text: announcement }),
    )
  },
})
