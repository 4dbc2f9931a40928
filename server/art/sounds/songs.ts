import { randomFrom } from '../randomFrom'
import { wavFile } from './wavFile'

export const SONG_RATE = 24_000

type Song = {
  title: string
  beatsPerMinute: number
  /** The lowest note of each bar, in half tones above the low A of a guitar, and whether its chord is a sad one. */
  chords: readonly (readonly [root: number, isMinor: boolean])[]
}

const songs: Record<string, Song> = {
  ferry: {
    title: 'Last Ferry Home',
    beatsPerMinute: 82,
    chords: [
      [0, true],
      [8, false],
      [3, false],
      [10, false],
    ],
  },
  rain: {
    title: 'Rain on the Tin Roof',
    beatsPerMinute: 68,
    chords: [
      [3, false],
      [0, true],
      [8, false],
      [10, false],
    ],
  },
  market: {
    title: 'Saturday Market',
    beatsPerMinute: 104,
    chords: [
      [3, false],
      [10, false],
      [5, true],
      [8, false],
    ],
  },
}

const BARS = 16
const BEATS = 4
const LOW_A = 110

/** Their names are for `samplesOf`, `songFile` and `songAddress`. */
export const songList = Object.entries(songs).map(([name, { title, beatsPerMinute }]) => ({
  name,
  title,
  seconds: (BARS * BEATS * 60) / beatsPerMinute,
}))

export const songAddress = (name: string): string => `/art/song/${name}.wav`

const composed = new Map<string, Float32Array>()

/** Made when first asked for. Its end leads into its beginning. */
export function samplesOf(name: string): Float32Array | undefined {
  const song = songs[name]
  const samples = composed.get(name) ?? (song && compose(name, song))
  if (samples) composed.set(name, samples)
  return samples
}

/** For every device that plays files. */
export function songFile(name: string): Buffer | undefined {
  const samples = samplesOf(name)
  return samples && wavFile(samples, SONG_RATE)
}

const hzOf = (halfTones: number) => LOW_A * 2 ** (halfTones / 12)

function compose(name: string, { beatsPerMinute, chords }: Song): Float32Array {
  const random = randomFrom(name)
  const beat = (60 * SONG_RATE) / beatsPerMinute
  const samples = new Float32Array(Math.round(BARS * BEATS * beat))
  for (let bar = 0; bar < BARS; bar++) {
    const [root, isMinor] = chords[bar % chords.length] ?? [0, true]
    const chord = [0, isMinor ? 3 : 4, 7, 12].map((step) => root + step)
    const at = (beats: number) => Math.round((bar * BEATS + beats) * beat)
    for (const beats of [0, 2.5]) pluck(samples, at(beats), hzOf(root - 12), 0.5, random)
    // Up and down the chord, eight to a bar.
    for (const [i, tone] of [0, 2, 3, 2, 1, 2, 3, 1].entries()) {
      pluck(samples, at(i / 2), hzOf(12 + (chord[tone] ?? root)), 0.2 + 0.08 * random(), random)
    }
    // The tune comes in once the chords are known, and rests now and then.
    for (const beats of bar < 4 ? [] : [0, 1.5, 2, 3].filter(() => random() < 0.75)) {
      pluck(samples, at(beats), hzOf(24 + (chord[Math.floor(random() * chord.length)] ?? root)), 0.3, random)
    }
    for (const beats of [0, 2]) drum(samples, at(beats))
    for (const beats of [1, 3]) brush(samples, at(beats), random)
  }
  return samples.map((sample) => Math.tanh(0.9 * sample))
}

/** A string: noise that runs through a short line again and again, and loses its edge each time. */
function pluck(samples: Float32Array, start: number, hz: number, loudness: number, random: () => number): void {
  const period = SONG_RATE / hz - 0.5
  const length = Math.floor(period)
  // High strings would be out of tune by the part of a sample that the line can't hold: this filter delays by it.
  const tuning = (1 - (period - length)) / (1 + (period - length))
  const line = Float32Array.from({ length }, () => (2 * random() - 1) * loudness)
  let [before, into, out] = [0, 0, 0]
  for (let i = 0; i < 1.8 * SONG_RATE; i++) {
    const place = i % length
    const sample = line[place] ?? 0
    add(samples, start + i, sample)
    const softened = 0.498 * (sample + before)
    before = sample
    out = tuning * (softened - out) + into
    into = softened
    line[place] = out
  }
}

function drum(samples: Float32Array, start: number): void {
  for (let i = 0; i < 0.25 * SONG_RATE; i++) {
    const time = i / SONG_RATE
    add(
      samples,
      start + i,
      0.45 * Math.exp(-16 * time) * Math.sin(2 * Math.PI * (52 * time - 2.2 * Math.exp(-30 * time))),
    )
  }
}

function brush(samples: Float32Array, start: number, random: () => number): void {
  for (let i = 0; i < 0.12 * SONG_RATE; i++) {
    add(samples, start + i, 0.05 * Math.exp((-34 * i) / SONG_RATE) * (2 * random() - 1))
  }
}

/** What sounds on after the end belongs to the beginning. */
function add(samples: Float32Array, at: number, sample: number): void {
  const place = at % samples.length
  samples[place] = (samples[place] ?? 0) + sample
}
