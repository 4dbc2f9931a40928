import { onRoomResync } from '@/features/visit/line/onRoomResync'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomMenuTools } from '@/features/visit/roomMenuTools'
import { useRoom } from '@/features/visit/useRoom'
import { colors } from '@/ui/theme'
import { changePouches } from './pouchChanges'
import { bagPicture } from './pouchLooks'
import { refreshPouches } from './pouchRequests'

const apply = (name: string) => (data: unknown) => useRoom.setState((room) => changePouches(room, { name, data }))

onRoomResync(refreshPouches)
// Nobody sees how many shares are left: the event that tells it with every grab costs nothing here.
addRoomEvents({
  'pouch:new': apply('pouch:new'),
  'pouch:active': apply('pouch:active'),
  'pouch:ended': apply('pouch:ended'),
})

roomMenuTools.add({
  id: 'luckyPouch',
  order: 10,
  picture: bagPicture(),
  color: colors.gold,
  label: (t) => t('menu.luckyPouch'),
  run(close) {
    close()
    roomLayers.open('luckyPouchComposer')
  },
})
