import { roomLayers } from '@/features/visit/roomLayers'
import { LuckyPouchBroadcast } from './LuckyPouchBroadcast'
import { LuckyPouchComposer } from './LuckyPouchComposer'
import { LuckyPouchLayer } from './LuckyPouchLayer'
import { MegaBanners } from './MegaBanner'
import './pouchState'

roomLayers.add({ id: 'luckyPouchBroadcast', order: 50, when: () => true, Component: LuckyPouchBroadcast })
roomLayers.add({
  id: 'luckyPouch',
  // Above all other cards.
  order: 92,
  when: ({ pouches, pouchCard }) => pouches.length > 0 || pouchCard !== null,
  Component: LuckyPouchLayer,
})
// What somebody has paid for passes above the card too.
roomLayers.add({ id: 'megaBanner', order: 95, when: () => true, Component: MegaBanners })
roomLayers.add({ id: 'luckyPouchComposer', order: 100, Component: LuckyPouchComposer })
