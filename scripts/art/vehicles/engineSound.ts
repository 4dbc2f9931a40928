import { chance } from '../motion'
import { RATE, type Voice, voice } from '../sound'

/** Phones hardly play anything below 400 Hz, so the upper ones carry the sound. */
const overtones = [0.8, 0.75, 0.6, 0.5, 0.36, 0.28, 0.2, 0.14]

/** An engine. `pitch` gives how often it fires a second, `load` how hard it works, from 0 to 1. */
export const engine = (
  start: number,
  lasts: number,
  volume: number,
  pitch: (time: number) => number,
  load: (time: number) => number,
): Voice => {
  let [phase, seed, dull] = [0, 0, 0]
  return voice(start, lasts, (time) => {
    phase += pitch(time) / RATE
    seed += 1
    const turn = 2 * Math.PI * phase
    const force = load(time)
    // Its cylinders are never quite alike: the half tones below make it growl.
    const growl = 0.5 * Math.sin(turn / 2) + 0.35 * Math.sin(turn * 1.5 + 1) + 0.25 * Math.sin(turn / 4)
    const fire = overtones.reduce((sum, loud, i) => sum + loud * Math.sin((i + 1) * turn + i * i), 0)
    const air = (chance(seed) * 2 - 1) * (0.25 + 0.35 * force) * Math.max(0, Math.sin(turn))
    const raw = Math.tanh((growl + fire + air) * (0.8 + 1.6 * force))
    // Far away or at rest only the low part is heard.
    dull += (raw - dull) * (0.16 + 0.5 * force)
    return dull * volume * (0.35 + 0.65 * force) * Math.min(1, time / 0.05, (lasts - time) / 0.12)
  })
}

/** Tyres that slide over asphalt. */
export const screech = (start: number, lasts: number, volume: number): Voice => {
  let [phase, seed] = [0, 0]
  return voice(start, lasts, (time) => {
    seed += 1
    phase +=
      (980 + 160 * Math.sin(time * 19) - 260 * (time / lasts) + 240 * (chance(Math.floor(seed / 90)) - 0.5)) / RATE
    const tone = Math.sin(2 * Math.PI * phase) + 0.5 * Math.sin(4.02 * Math.PI * phase)
    return Math.tanh(tone * 1.5) * (0.7 + 0.3 * chance(seed)) * volume * Math.sin(Math.PI * (time / lasts)) ** 0.7
  })
}

export const horn = (start: number, lasts: number): Voice =>
  voice(start, lasts, (time) => {
    const tone = [392, 494].reduce((sum, pitch) => sum + Math.tanh(3 * Math.sin(2 * Math.PI * pitch * time)), 0)
    return 0.16 * tone * Math.min(1, time / 0.01, (lasts - time) / 0.03)
  })
