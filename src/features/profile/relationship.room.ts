import { tellProfiles } from '@/features/people/profileQuery'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { useRoom } from '@/features/visit/useRoom'
import { personHandlers } from './personEvents'

// In a room somebody's card may open at any time, and asks nothing when it was open a moment ago.
addRoomEvents(personHandlers((event) => tellProfiles(event, useRoom.getState().me.id)))
