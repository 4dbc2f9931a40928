import type { VipLevel } from '@protocol/vip'
import { vehicles } from '../vehicles'

/** Levels above share the look of the last one. */
const LOOKS = 5

const rising = ['Neon scooter', 'Convertible', 'Sports car', 'White horse', 'Saucer'] as const

/** "_still" is the picture of something that moves. */
const picture = (name: string, moves: boolean, query = '') => ({
  still: `/art/vip/${name}${moves ? '_still' : ''}.webp${query}`,
  film: moves ? `/art/vip/${name}.svga${query}` : undefined,
})

/** What people see of a VIP level: badge, frame, bubble and vehicle are one set. */
export function looksOf(level: number): Pick<VipLevel, `${string}Url` & keyof VipLevel> {
  const look = Math.min(level, LOOKS)
  const badge = picture(`badge${look}`, look >= 3)
  const frame = picture(`frame${look}`, look >= 2, '?fs=1.6')
  const car = vehicles[rising[look - 1] ?? 'Saucer']
  return {
    imageUrl: badge.film ?? badge.still,
    frameImageUrl: frame.still,
    frameAnimationUrl: frame.film,
    bubbleImageUrl: picture(`bubble${look}`, false).still,
    carImageUrl: car.equippedCarUrl,
    carAnimationUrl: car.equippedCarAnimationUrl,
  }
}
