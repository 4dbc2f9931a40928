import { wavFile } from '../../server/art/sounds/wavFile'
import { chance } from './motion'

/** Adds one sound to a track of numbers from -1 to 1. */
export type Voice = (track: Float32Array) => void

/** A file that `npm run art` writes. */
export type SoundFile = { path: string; make: () => Uint8Array }

export const RATE = 44_100

/** `shape` gives the sound by its own time, in seconds. */
export const voice =
  (start: number, lasts: number, shape: (time: number) => number): Voice =>
  (track) => {
    const from = Math.round(start * RATE)
    const until = Math.min(track.length, from + Math.round(lasts * RATE))
    for (let i = from; i < until; i++) track[i] = (track[i] ?? 0) + shape((i - from) / RATE)
  }

const sine = (pitch: number, time: number) => Math.sin(2 * Math.PI * pitch * time)

/** The overtones of a bell don't fit its pitch, and the highest ones fade first. */
const overtones = [
  [1, 1, 1],
  [2.01, 0.5, 0.7],
  [2.99, 0.32, 0.45],
  [4.2, 0.22, 0.28],
  [5.43, 0.14, 0.18],
] as const

export const bell = (start: number, pitch: number, lasts: number, volume: number): Voice =>
  voice(start, lasts, (time) => {
    const sum = overtones.reduce(
      (total, [step, loud, long]) => total + loud * sine(pitch * step, time) * Math.exp((-5 * time) / (lasts * long)),
      0,
    )
    return sum * volume * 0.35 * Math.min(1, time / 0.003, (lasts - time) / 0.02)
  })

/** Bells one after another, as if a hand ran along them. */
export const chime = (start: number, pitches: number[], step: number, volume: number): Voice[] =>
  pitches.map((pitch, i) => bell(start + i * step, pitch, 1.1, volume))

export const chord = (start: number, pitches: number[], lasts: number, volume: number): Voice[] =>
  pitches.map((pitch, i) => bell(start + i * 0.012, pitch, lasts, (volume * 1.6) / pitches.length))

/** Something heavy lands: a low tone that sinks. */
export const thud = (start: number, volume: number, pitch = 110): Voice =>
  voice(start, 0.7, (time) => sine(pitch * (0.45 + 0.55 * Math.exp(-time * 14)), time) * Math.exp(-time * 7) * volume)

/** Air: noise whose pitch moves from one height to another. */
export const whoosh = (start: number, lasts: number, volume: number, [from, to]: [number, number]): Voice => {
  let [low, band, seed] = [0, 0, Math.round(start * 1000)]
  return voice(start, lasts, (time) => {
    const share = time / lasts
    const tune = 2 * Math.sin((Math.PI * from * (to / from) ** share) / RATE)
    seed += 1
    low += tune * band
    band += tune * (chance(seed) * 2 - 1 - low - 0.5 * band)
    return band * volume * Math.sin(Math.PI * share) ** 1.5
  })
}

/** A firework far away: a crack and its echo. */
export const crack = (start: number, volume: number): Voice[] => [
  thud(start, volume * 0.7, 85),
  whoosh(start, 0.5, volume * 0.8, [2600, 500]),
  ...Array.from({ length: 7 }, (_, i) =>
    bell(start + 0.12 + i * 0.05, 2200 + 2400 * chance(start * 9 + i), 0.3, volume * 0.12),
  ),
]

/** A WAV file in one channel. Soft ends keep loud moments from crackling. `every` second sample is enough for knocks. */
export function mix(seconds: number, voices: Voice[], every = 1): Uint8Array {
  const track = new Float32Array(Math.round(seconds * RATE))
  for (const add of voices) add(track)
  const samples = Float32Array.from({ length: Math.floor(track.length / every) }, (_, i) => {
    const group = track.subarray(i * every, (i + 1) * every)
    return Math.tanh((group.reduce((sum, value) => sum + value, 0) / every) * 0.8)
  })
  return wavFile(samples, RATE / every)
}
