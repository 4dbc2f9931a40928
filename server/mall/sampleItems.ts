import type { RewardStock, StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'

const item = (
  type: StoreItem['type'],
  name: string,
  coinPrice: number,
  look: string,
  more: Partial<StoreItem> = {},
) => ({
  _id: idOf(`${type} ${name}`),
  type,
  name,
  coinPrice,
  validityDays: 30,
  imageUrl: look.startsWith('/') ? look : `/art/emoji/${look}.webp`,
  ...more,
})

/** What the shop sells: something of every type. */
export const sampleItems = (): StoreItem[] => [
  item('car', 'Scooter', 800, '1f6f5'),
  item('car', 'Racer', 2000, '1f3ce'),
  item('car', 'Spaceship', 8000, '1f680'),
  item('car', 'Dragon', 50_000, '1f409'),
  item('frame', 'Ring', 500, '/art/frames/ring.webp?fs=1.35'),
  item('frame', 'Laurel', 900, '/art/frames/laurel.webp', { validityDays: null }),
  item('frame', 'Comet', 3000, '/art/frames/comet.webp?fs=2'),
  item('frame', 'First days', 0, '/art/frames/ring.webp?fs=1.35', { isFree: true, validityDays: 7 }),
  item('theme', 'Night sky', 1500, '1f30c'),
  item('bubble', 'Cloud', 400, '2601'),
  item('micwave', 'Waves', 600, '/art/frames/wave.webp', { animationUrl: '/art/frames/wave.svga' }),
  item('nickname', 'Legend', 5000, '2728', { nickEffect: 'legendary' }),
  item('room_image', '10 pictures', 300, '1f5bc', { imageCount: 10, validityDays: null }),
  item('flying_msg', '5 flying messages', 300, '1f4e8', { messageCount: 5, validityDays: null }),
]

export const sampleRewards = (): RewardStock[] => [
  {
    _id: idOf('reward frame'),
    kind: 'frame',
    label: 'Comet',
    quantity: 2,
    imageUrl: '/art/frames/comet.webp?fs=2',
    durationDays: 7,
  },
  {
    _id: idOf('reward pictures'),
    kind: 'room_image',
    label: '10 pictures',
    quantity: 1,
    imageUrl: '/art/emoji/1f5bc.webp',
    imageCount: 10,
  },
]

/** Ayşe has every car, and drives the racer. */
export const sampleInventory = ({ storeItems }: Db): Db['inventory'] => {
  const cars = storeItems.filter(({ type }) => type === 'car')
  const owned = cars.map((storeItem) => ({
    _id: idOf(`own ${storeItem.name}`),
    storeItem,
    isEquipped: storeItem.name === 'Racer',
    expiresAt: null,
  }))
  return new Map([[idOf('ayse'), owned]])
}
