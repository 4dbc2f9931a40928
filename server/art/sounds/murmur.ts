import OpusScript from 'opusscript'
import { wavFile } from './wavFile'

const RATE = 48_000
/** 20 ms. */
const FRAME = 960
const SECONDS = 6

/** The two tones by which one hears vowels apart. */
const vowels = [
  [730, 1090],
  [530, 1840],
  [390, 1990],
  [570, 840],
  [440, 1020],
] as const

/** 20 ms of speech, and how loud they are: 0 is loud, 127 is silence. */
export type VoiceFrame = { packet: Buffer; level: number }

/** Rings at one frequency, as a mouth does. */
function resonator(hz: number, width: number) {
  const decay = Math.exp((-Math.PI * width) / RATE)
  const turn = 2 * decay * Math.cos((2 * Math.PI * hz) / RATE)
  let last = 0
  let beforeLast = 0
  return (pulse: number) => {
    const value = (1 - decay) * pulse + turn * last - decay * decay * beforeLast
    beforeLast = last
    last = value
    return value
  }
}

/** A voice without words: pulses of that pitch (110 to 320 Hz) in syllables. The same seed gives the same sentence. */
function murmur(pitch: number, seed: number): Float32Array {
  let state = seed
  const random = () => {
    state = (state * 1103515245 + 12345) & 0x7fffffff
    return state / 0x7fffffff
  }
  const samples = new Float32Array(SECONDS * RATE)
  for (let at = 0; at < samples.length - RATE * 0.6; ) {
    const length = Math.floor((0.12 + random() * 0.14) * RATE)
    const [low, high] = vowels[Math.floor(random() * vowels.length)] ?? vowels[0]
    addSyllable(samples.subarray(at, at + length), pitch * (0.9 + random() * 0.3), low, high)
    at += length + Math.floor((random() < 0.2 ? 0.35 : 0.02) * RATE)
  }
  const loudest = samples.reduce((max, sample) => Math.max(max, Math.abs(sample)), 0)
  return samples.map((sample) => (sample / loudest) * 0.3)
}

function addSyllable(samples: Float32Array, hz: number, low: number, high: number) {
  const chest = resonator(low, 90)
  const head = resonator(high, 120)
  let phase = 0
  for (let index = 0; index < samples.length; index++) {
    // The voice sinks a little, and swells and fades.
    phase += (hz * (1 - (0.15 * index) / samples.length)) / RATE
    const pulse = phase >= 1 ? 8 : 0
    if (pulse) phase -= 1
    samples[index] = (chest(pulse) + 0.6 * head(pulse)) * Math.sin((Math.PI * index) / samples.length) ** 0.6
  }
}

/** `samples`: 20 ms of them. */
export function encodeFrame(encoder: OpusScript, samples: Float32Array): VoiceFrame {
  const sound = Buffer.alloc(samples.length * 2)
  samples.forEach((sample, index) => {
    sound.writeInt16LE(Math.round(sample * 32_767), index * 2)
  })
  const loudness = Math.sqrt(samples.reduce((sum, sample) => sum + sample * sample, 0) / samples.length)
  const level = loudness ? Math.min(127, Math.round(-20 * Math.log10(loudness))) : 127
  return { packet: Buffer.from(encoder.encode(sound, samples.length)), level }
}

function encode(samples: Float32Array): VoiceFrame[] {
  const encoder = new OpusScript(RATE, 1, OpusScript.Application.VOIP)
  encoder.setBitrate(20_000)
  const frames: VoiceFrame[] = []
  for (let at = 0; at < samples.length; at += FRAME) {
    frames.push(encodeFrame(encoder, samples.subarray(at, at + FRAME)))
  }
  encoder.delete()
  return frames
}

const voices = new Map<number, VoiceFrame[]>()
const VOICES = 8

const voiceNumber = (userId: string) =>
  [...userId].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7) % VOICES
const pitchOf = (number: number) => 110 + number * 28

/** Six seconds of somebody's own voice. Eight voices are shared by all; each is made when first needed. */
export function voiceOf(userId: string): VoiceFrame[] {
  const number = voiceNumber(userId)
  const known = voices.get(number) ?? encode(murmur(pitchOf(number), 7 + number))
  voices.set(number, known)
  return known
}

/** For files, where a voice needs no more than a phone passes on. */
const COARSE = 3

/** What somebody has recorded, sentence after sentence, as a WAV file. */
export function recordingOf(userId: string, seconds: number): Buffer {
  const pitch = pitchOf(voiceNumber(userId))
  const samples = new Float32Array((seconds * RATE) / COARSE)
  for (let i = 0; i * SECONDS < seconds; i++) {
    const sentence = murmur(pitch, 100 + i).subarray(0, (seconds - i * SECONDS) * RATE)
    const start = (i * SECONDS * RATE) / COARSE
    for (let at = 0; at < sentence.length; at += COARSE) {
      const sum = sentence.subarray(at, at + COARSE).reduce((all, sample) => all + sample, 0)
      samples[start + at / COARSE] = (2 * sum) / COARSE
    }
  }
  return wavFile(samples, RATE / COARSE)
}
