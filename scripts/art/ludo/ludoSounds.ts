import { between, chance } from '../motion'
import { bell, chime, chord, mix, RATE, type SoundFile, thud, type Voice, voice, whoosh } from '../sound'

/** What one hears at the table: wood, ivory, and a small bell. */

/** A hit on something hard: three tones that don't fit each other, and the click of the touch. */
function knock(start: number, pitch: number, lasts: number, volume: number): Voice {
  const tones = [
    [1, 1, 1],
    [2.32, 0.5, 0.6],
    [4.25, 0.28, 0.35],
  ] as const
  let seed = Math.round(start * 4000 + pitch)
  return voice(start, lasts, (time) => {
    seed += 1
    const click = (chance(seed) * 2 - 1) * Math.exp(-time * 900) * 0.6
    const wood = tones.reduce(
      (sum, [step, loud, long]) =>
        sum + loud * Math.sin(2 * Math.PI * pitch * step * time) * Math.exp((-6.5 * time) / (lasts * long)),
      0,
    )
    return (wood + click) * volume * Math.min(1, time / 0.0008, (lasts - time) / 0.008)
  })
}

/** A tone that slides, as from a slide whistle. */
const slide = (start: number, lasts: number, from: number, to: number, volume: number): Voice => {
  let phase = 0
  return voice(start, lasts, (time) => {
    phase += (from * (to / from) ** (time / lasts)) / RATE
    const tone = Math.sin(2 * Math.PI * phase) + 0.25 * Math.sin(4 * Math.PI * phase)
    return tone * volume * Math.min(1, time / 0.012, (lasts - time) / 0.06)
  })
}

/** A die that jumps ever lower: its knocks come closer and closer. */
const tumble = Array.from({ length: 9 }, (_, i) => {
  const start = 0.5 * (1 - 0.74 ** i)
  return knock(start, between(1050, 1650, i * 3.7), 0.07, 1.1 * 0.86 ** i)
})

/** Many hands, none in time with another. */
const applause = Array.from({ length: 90 }, (_, i) => {
  const start = between(0.35, 1.75, i * 2.9)
  return whoosh(start, 0.035, 0.6 * Math.sin(Math.PI * Math.min(1, (start - 0.2) / 1.65)), [
    between(1400, 2600, i),
    900,
  ])
})

const [C, E, G, HIGH_C] = [523.25, 659.25, 783.99, 1046.5]

const score: Record<string, [seconds: number, voices: Voice[]]> = {
  newludo_dice_roll: [0.56, tumble],
  newludo_dice_rolled_6: [
    0.75,
    [...chime(0, [G, HIGH_C, 1318.5], 0.07, 1.1), ...chord(0.21, [HIGH_C, 1567.98], 0.5, 0.7)],
  ],
  ludo_dice_stop3: [0.7, [slide(0, 0.2, 740, 660, 0.4), slide(0.2, 0.45, 620, 330, 0.4), knock(0, 900, 0.12, 0.5)]],
  newludo_kill_token: [
    0.62,
    [thud(0, 1, 190), knock(0, 780, 0.12, 0.9), whoosh(0, 0.14, 0.9, [3200, 700]), slide(0.08, 0.5, 1250, 420, 0.32)],
  ],
  newludo_token_move: [0.1, [knock(0, 640, 0.1, 0.42)]],
  newludo_choose_piece: [0.14, [slide(0, 0.09, 620, 1180, 0.4), knock(0.03, 1180, 0.09, 0.25)]],
  newludo_lost: [1.15, [bell(0, G, 0.6, 1.3), bell(0.2, 622.25, 0.6, 1.3), ...chord(0.42, [C, 392], 0.72, 1.3)]],
  ludo_win_cheer: [1.9, [...chime(0, [C, E, G], 0.11, 1.1), ...chord(0.34, [C, E, G, HIGH_C], 1.3, 1.5), ...applause]],
  ludo_my_turn: [0.5, [knock(0, E, 0.2, 0.5), knock(0.12, HIGH_C, 0.36, 0.55), bell(0.12, HIGH_C, 0.36, 0.35)]],
  ludo_last_sec: [0.52, [0, 0.18, 0.36].map((start, i) => knock(start, i % 2 ? 1500 : 1900, 0.09, 0.75))],
}

/** They are short and many: half the usual samples do. */
export const sounds: SoundFile[] = Object.entries(score).map(([name, [seconds, voices]]) => ({
  path: `assets/sounds/ludo106/${name}.wav`,
  make: () => mix(seconds, voices, 2),
}))
