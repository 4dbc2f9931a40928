/*
 * Sets the colours of the cars and the scooter once, as the module loads, while the film's pieces
 * wait until drawCrew is called and come one after another. Alien and arm share a scale, 228 / 1.5
 * = 190 / 1.25 = 152, so resizing one means resizing the other.
 */
import { alien, wavingArm } from './alien'
import { saucer } from './saucer'
import { scooter } from './scooter'
import { sculpture } from './sculpt'
import { convertible, sportsCar } from './sportsCar'

/** The vehicles as people buy them. */
export const orangeCar = sportsCar(
  [1, 0.45, 0.015],
  [
    [0.05, 0.75, 1],
    [1, 0.1, 0.7],
  ],
)

export const redConvertible = convertible(
  [1, 0.05, 0.2],
  [
    [1, 0.5, 0.08],
    [0.75, 0.15, 1],
  ],
)

export const neonScooter = scooter([0.1, 0.8, 0.74], [1, 0.15, 0.75])

export const shipView = { turn: 0, tilt: 20, across: 3.3, width: 440, height: 290 }

/** The saucer with its passenger, in the sizes of their film. */
export const drawCrew = async () => ({
  ship: await sculpture(saucer, shipView),
  alien: await sculpture(alien, { turn: 0, tilt: 3, across: 1.5, width: 228, height: 380 }),
  arm: await sculpture(wavingArm, { turn: 0, tilt: 3, across: 1.25, width: 190, height: 190 }),
})
