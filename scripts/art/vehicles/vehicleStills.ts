/*
 * Composes one still image for each of five vehicles, written as `<name>_still.webp`. Every entry
 * pairs a layout with a function that makes its pictures: the layout names a picture by key, then
 * gives its size, the middle of its place and, for some, a turn. The keys tie the two halves
 * together, so a key used in the layout has to come back from the function. One picture can lie
 * there several times, as the stars do in two sizes.
 */
import { collage, type Thing } from '../collage'
import { lights } from '../gifts/giftStage'
import { glow, star } from '../glow'
import { drawCrew, neonScooter, orangeCar, redConvertible } from '../sculpt/garage'
import { horse } from '../sculpt/horse'
import { sculpture } from '../sculpt/sculpt'
import type { Drawing, Picture } from '../style'
import { beam, cometTail, moon, sunset } from './vehiclePictures'

/** Stands there for the shop and on profiles: its name, and what lies where on 400 × 400 units. */
const still = (name: string, things: Thing[], pictures: () => Promise<Record<string, Picture>>) =>
  collage({ path: `server/art/cars/${name}_still.webp`, width: 400, things, pictures })

/**
 * A single number is a square, a pair is width and height. Sculptures are rendered in the very
 * size at which they are laid down, such as 400 × 290 for both cars, so change both places
 * together or the model is stretched. The convertible, 290 high around y 232, reaches from 87 to
 * 377 and stays within the 400 units. For the saucer, `arm`, `alien` and `ship` have to come out
 * of `drawCrew`.
 */
export const drawings: Drawing[] = [
  still(
    'sports_car',
    [
      ['halo', 400, 200, 190],
      ['car', [400, 290], 200, 208],
      ['star', 74, 96, 120],
      ['star', 52, 318, 158],
    ],
    async () => ({
      car: await sculpture(orangeCar, { turn: 44, tilt: 16, across: 4.9, width: 400, height: 290 }),
      halo: glow('#7d4dff', 0.6, '#4b3bff', 300),
      star: lights.star,
    }),
  ),
  still(
    'saucer',
    [
      ['halo', 400, 200, 180],
      ['beam', [270, 270], 200, 246],
      ['arm', [106, 106], 170, 298, { turn: -42 }],
      ['alien', [127, 212], 200, 276],
      ['ship', [350, 231], 200, 96, { turn: -5 }],
      ['star', 70, 66, 70],
      ['star', 54, 318, 168],
    ],
    async () => ({
      ...(await drawCrew()),
      beam,
      halo: glow('#6a5cff', 0.7, '#3d3bff', 200),
      star: star('#8fe9ff', 100),
    }),
  ),
  still(
    'horse',
    [
      ['moon', 400, 214, 196],
      ['comet', [330, 120], 120, 222, { turn: -8 }],
      ['horse', [420, 300], 206, 206],
      ['star', 76, 92, 92],
      ['star', 52, 322, 316],
    ],
    async () => ({
      horse: await sculpture(horse(0.42), { turn: 16, tilt: 5, across: 4.1, lean: 10, width: 420, height: 300 }),
      comet: cometTail('#d4f4ff', '#6f9dff', '#c13fff', 420, 126),
      star: lights.cyanStar,
      moon,
    }),
  ),
  still(
    'scooter',
    [
      ['halo', 400, 200, 190],
      ['scooter', [380, 380], 200, 204],
      ['star', 74, 84, 122],
      ['star', 52, 318, 196],
    ],
    async () => ({
      scooter: await sculpture(neonScooter, { turn: 30, tilt: 12, across: 2.55, width: 380, height: 380 }),
      halo: glow('#7d4dff', 0.6, '#4b3bff', 300),
      star: lights.cyanStar,
    }),
  ),
  still(
    'convertible',
    [
      ['sun', 250, 200, 150],
      ['car', [400, 290], 200, 232],
      ['star', 74, 92, 152],
      ['star', 52, 326, 196],
    ],
    async () => ({
      car: await sculpture(redConvertible, { turn: 44, tilt: 18, across: 4.9, width: 400, height: 290 }),
      sun: sunset,
      star: lights.star,
    }),
  ),
]
