import type { RewardStock, StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import type { Owned } from './holdings'
import { emojis, stillOf } from './sampleEmojis'
import { RUN_OUT_THEME, themes } from './sampleThemes'
import { vehicles } from './vehicles'

const DAY_MS = 86_400_000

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
  ...Object.entries(vehicles).map(([name, look]) =>
    item('car', name, 20_000, look.equippedCarUrl, { animationUrl: look.equippedCarAnimationUrl }),
  ),
  item('frame', 'Ring', 500, '/art/frames/ring.webp?fs=1.35'),
  item('frame', 'Laurel', 900, '/art/frames/laurel.webp', { validityDays: null }),
  item('frame', 'Comet', 3000, '/art/frames/comet.webp?fs=2'),
  item('frame', 'First days', 0, '/art/frames/ring.webp?fs=1.35', { isFree: true, validityDays: 7 }),
  ...themes.map(([name, file, coinPrice, more]) => item('theme', name, coinPrice, `/art/themes/${file}`, more)),
  ...emojis.map(([_id, sign, name, coinPrice, more]) =>
    item('emoji', name, coinPrice, stillOf(sign), { _id, isFree: coinPrice === 0, validityDays: null, ...more }),
  ),
  item('bubble', 'Cloud', 400, '2601'),
  item('micwave', 'Waves', 600, '/art/frames/wave.webp', { animationUrl: '/art/frames/wave.svga' }),
  item('nickname', 'Legend', 5000, '2728', { nickEffect: 'legendary' }),
  item('room_image', 'Photo pack', 300, '/art/packs/photo.webp', { imageCount: 10, validityDays: null }),
  item('room_image', 'Photo album', 1200, '/art/packs/photos.webp', { imageCount: 50, validityDays: null }),
  item('flying_msg', 'Paper plane', 200, '/art/packs/plane.webp', { messageCount: 5, validityDays: null }),
  item('flying_msg', 'Plane squadron', 900, '/art/packs/planes.webp', { messageCount: 25, validityDays: null }),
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

/** Ayşe walks: who tries the app as her is to see the room at once. */
const driven = { ayse: '', can: 'Sports car', zeynep: 'Saucer', emre: 'White horse' }

/** Ayşe has every car, the others what they drive. A theme of hers has run out. */
export const sampleInventory = ({ storeItems }: Db): Db['inventory'] => {
  const have = (owner: string, storeItem: StoreItem, more: Partial<Owned>): Owned => ({
    _id: idOf(`${owner} ${storeItem.name}`),
    storeItem,
    isEquipped: false,
    expiresAt: null,
    ...more,
  })
  const cars = storeItems.filter(({ type }) => type === 'car')
  const expiresAt = new Date(Date.now() - DAY_MS).toISOString()
  const past = storeItems
    .filter(({ name }) => name === RUN_OUT_THEME)
    .map((theme) => have('ayse', theme, { expiresAt }))
  return new Map(
    Object.entries(driven).map(([owner, car]) => {
      const garage = cars.map((storeItem) => have(owner, storeItem, { isEquipped: storeItem.name === car }))
      return [idOf(owner), owner === 'ayse' ? [...garage, ...past] : garage.filter(({ isEquipped }) => isEquipped)]
    }),
  )
}

export const sampleQuotas = (): Db['quotas'] => new Map([[`${idOf('can')} room_image`, 5]])
