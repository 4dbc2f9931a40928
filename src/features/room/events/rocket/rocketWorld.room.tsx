import { addRoomLine } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomLayers } from '@/features/visit/roomLayers'
import { RocketWorldBanner } from './RocketWorldBanner'
import { readNotice } from './readNotice'

roomLayers.add({ id: 'rocketWorldBanner', order: 50, when: () => true, Component: RocketWorldBanner })

addRoomEvents({
  // The banner listens by itself, and only while it can be seen.
  'room:rocket_world'(news) {
    const rocketInfo = readNotice(news)
    if (rocketInfo && news.showChat) addRoomLine({ type: 'rocket', text: '', rocketInfo })
  },
})
