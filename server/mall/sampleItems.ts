/*
 * Builds the shop's first stock as one flat list, and one sample quota. Themes, emojis and
 * vehicles have tables of their own, which are brought into the same shape here. Ids are made from
 * type and name, so that pair must be unique; emojis bring their own ids instead. The list is
 * built anew on each call, so callers do not share the item objects.
 */
import type { StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { emojis, stillOf } from './sampleEmojis'
import { themes } from './sampleThemes'
import { vehicles } from './vehicles'

type Look = Pick<StoreItem, 'imageUrl' | 'animationUrl'>

/**
 * The order of the spreads matters: `more` comes last and can replace the id, the 30 days or a
 * part of the look. That is how an emoji keeps its short id and how Deep Sea adds its film to a
 * plain picture.
 */
const item = (
  type: StoreItem['type'],
  name: string,
  coinPrice: number,
  look: Look,
  more: Partial<StoreItem> = {},
): StoreItem => ({ _id: idOf(`${type} ${name}`), type, name, coinPrice, validityDays: 30, ...look, ...more })

/**
 * The null has to be written out: an item that leaves validityDays away gets the 30 days from
 * `item`.
 */
const forEver = { validityDays: null }
/**
 * Free things made with this have no end either. Legend for a Day is free too, but sets isFree
 * itself and lasts one day.
 */
const free = { ...forEver, isFree: true }

const picture = (imageUrl: string): Look => ({ imageUrl })
/** Cards show the still of what moves. The query says how large a frame is drawn. */
const moving = (name: string, ending: string, query = ''): Look => ({
  imageUrl: `/art/frames/${name}_still.webp${query}`,
  animationUrl: `/art/frames/${name}.${ending}${query}`,
})
/**
 * Names are typed as keys of the vehicle table, so a misspelt one does not compile. Bicycle is not
 * in that table and uses a plain picture.
 */
const vehicle = (name: keyof typeof vehicles): Look => ({
  imageUrl: vehicles[name].equippedCarUrl,
  animationUrl: vehicles[name].equippedCarAnimationUrl,
})

/** What the shop sells: something free, cheap and dear of every type but packs, which nobody gets for nothing. */
export const sampleItems = (): StoreItem[] => [
  item('car', 'Bicycle', 0, picture('/art/emoji/1f6b2.webp'), free),
  item('car', 'Neon scooter', 500, vehicle('Neon scooter'), { validityDays: 7 }),
  item('car', 'Convertible', 2000, vehicle('Convertible')),
  item('car', 'Sports car', 8000, vehicle('Sports car')),
  item('car', 'White horse', 20_000, vehicle('White horse')),
  item('car', 'Saucer', 50_000, vehicle('Saucer'), forEver),

  item('frame', 'Neon Ring', 0, picture('/art/frames/ring.webp?fs=1.35'), free),
  item('frame', 'Golden Laurel', 300, picture('/art/frames/laurel.webp'), { validityDays: 7 }),
  item('frame', 'Comet', 600, moving('comet', 'webp', '?fs=2')),
  item('frame', 'Halo', 5000, moving('halo', 'svga', '?fs=1.6'), forEver),
  item('frame', 'Phoenix', 50_000, moving('phoenix', 'svga', '?fs=2'), forEver),

  ...themes.map(([name, file, coinPrice, more]) =>
    item('theme', name, coinPrice, picture(`/art/themes/${file}`), more),
  ),
  ...emojis.map(([_id, sign, name, coinPrice, more]) =>
    item('emoji', name, coinPrice, picture(stillOf(sign)), {
      _id,
      isFree: coinPrice === 0,
      validityDays: null,
      ...more,
    }),
  ),

  item('bubble', 'Cherry Blossom', 0, picture('/art/bubbles/blossom.webp'), free),
  item('bubble', 'Neon', 200, picture('/art/bubbles/neon.webp'), { validityDays: 7 }),
  item('bubble', 'Gold', 10_000, picture('/art/bubbles/gold.webp'), forEver),

  item('micwave', 'Flower', 0, picture('/art/frames/wave.webp'), free),
  item('micwave', 'Neon Waves', 400, moving('wave', 'svga')),
  item('micwave', 'Lightning', 12_000, moving('lightning', 'svga'), forEver),

  ...['Legend for a Day', 'Legend', 'Legend for Good'].map((name, place) =>
    item('nickname', name, [0, 1500, 30_000][place] ?? 0, picture('/art/emoji/2728.webp'), {
      nickEffect: 'legendary',
      isFree: place === 0,
      validityDays: [1, 30, null][place],
    }),
  ),

  item('room_image', 'Photo pack', 300, picture('/art/packs/photo.webp'), { imageCount: 10, ...forEver }),
  item('room_image', 'Photo album', 1200, picture('/art/packs/photos.webp'), { imageCount: 50, ...forEver }),
  item('flying_msg', 'Paper plane', 200, picture('/art/packs/plane.webp'), { messageCount: 5, ...forEver }),
  item('flying_msg', 'Plane squadron', 900, picture('/art/packs/planes.webp'), { messageCount: 25, ...forEver }),
]

/**
 * The key is the person's id, a space and the item type, so each type is counted apart for each
 * person.
 */
export const sampleQuotas = (): Db['quotas'] => new Map([[`${idOf('can')} room_image`, 5]])
