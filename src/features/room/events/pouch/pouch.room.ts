import { AppState } from 'react-native'
import { roomMenuTools } from '@/features/games/roomMenuTools'
import { colors } from '@/ui/theme'
import { roomLayers } from '../../session/roomLayers'
import { addRoomEvents } from '../../session/roomSocket'
import { useRoom } from '../../session/useRoom'
import { changePouches } from './pouchChanges'
import { bagPicture } from './pouchLooks'
import { refreshPouches } from './pouchRequests'

const apply = (name: string) => (data: unknown) => useRoom.setState((room) => changePouches(room, { name, data }))

// Nobody sees how many shares are left: the event that tells it with every grab costs nothing here.
addRoomEvents({
  // Answers everybody who comes, or comes back.
  'voice:room_state': refreshPouches,
  'pouch:new': apply('pouch:new'),
  'pouch:active': apply('pouch:active'),
  'pouch:ended': apply('pouch:ended'),
})

AppState.addEventListener('change', (state) => {
  if (state === 'active') void refreshPouches()
})

roomMenuTools.add({
  id: 'luckyPouch',
  order: 10,
  picture: bagPicture(),
  color: colors.gold,
  label: (t) => t('menu.luckyPouch', 'Şanslı Kese'),
  run(close) {
    close()
    roomLayers.open('luckyPouchComposer')
  },
})
