import { AppState } from 'react-native'
import { visit } from '../visit'
import { addRoomEvents } from './roomSocket'

/** For what an area may have missed: `load` runs on entering a room, after a break of the line, and back in the app. */
export function onRoomResync(load: () => unknown): void {
  // Answers everybody who comes, or comes back.
  addRoomEvents({ 'voice:room_state': () => void load() })
  AppState.addEventListener('change', (state) => {
    if (state === 'active' && !visit.signal.aborted) load()
  })
}
