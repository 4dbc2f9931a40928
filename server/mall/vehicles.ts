import type { SessionUser } from '@protocol/auth'

type Vehicle = Required<Pick<SessionUser, 'equippedCarUrl' | 'equippedCarAnimationUrl'>>

const vehicle = (name: string, film: string) => ({
  equippedCarUrl: `/art/cars/${name}_still.webp`,
  equippedCarAnimationUrl: `/art/cars/${name}.${film}`,
})

/** What drives into rooms: one of each kind of file, and two more. */
export const vehicles = {
  'Sports car': vehicle('sports_car', 'mp4'),
  Saucer: vehicle('saucer', 'svga'),
  'White horse': vehicle('horse', 'webp'),
  'Neon scooter': vehicle('scooter', 'mp4'),
  Convertible: vehicle('convertible', 'mp4'),
}

/** What the operator can give people to drive. */
export const allVehicles: Record<string, Vehicle> = {
  ...vehicles,
  'a still': { equippedCarUrl: '/art/emoji/1f6f5.webp', equippedCarAnimationUrl: null },
  'a missing file': { equippedCarUrl: '/art/cars/gone.webp', equippedCarAnimationUrl: '/art/cars/gone.mp4' },
  none: { equippedCarUrl: null, equippedCarAnimationUrl: null },
}
