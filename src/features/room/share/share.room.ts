/*
 * Registers both share sheets as layers of the room, and a menu entry that opens the first, as
 * soon as it is imported. The ids must match those given to `roomLayers.open`.
 */
import { roomLayers } from '@/features/visit/roomLayers'
import { roomMenuTools } from '@/features/visit/roomMenuTools'
import { FriendPickerModal } from './FriendPickerModal'
import { ShareRoomSheet } from './ShareRoomSheet'

roomLayers.add({ id: 'share', order: 110, Component: ShareRoomSheet })
roomLayers.add({ id: 'inviteFriends', order: 110, Component: FriendPickerModal })

roomMenuTools.add({
  id: 'share',
  order: 30,
  icon: 'share-social-outline',
  label: (t) => t('menu.share'),
  run: () => roomLayers.open('share'),
})
