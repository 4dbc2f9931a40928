import sharp from 'sharp'
import { backdrop, isCutOff, type Palette, palettes, place } from './scene'

const SIDE = 512
const FRAMES = 12
const FRAME_MS = 90

/** One large thing and two small ones. */
const scenes: Record<string, string[]> = {
  music: ['👩🏻‍🎤 🎵 ⭐', '🎧 🎶 💜', '👨🏼‍🎤 🎤 ✨', '🎻 🎵 🌹', '🎸 🔥 🎶', '🪕 🎵 🌙', '🎷 🌙 ✨', '🪘 ☕ 🎶'],
  happy: ['🙋🏻 👋 💛', '🥳 💰 🎁', '🤩 😂 🌈', '🌞 ☕ 🎈', '🙆🏻‍♀️ 🌸 💖', '😎 😂 ⭐', '🦄 🎈 🌈'],
  chat: ['💁🏻‍♀️ ✨ 💙', '🦉 🌙 ⭐', '🧕🏻 ☕ 💬', '🔮 ✨ 🌙', '🕵🏻‍♀️ 🔒 💬', '🌙 ☕ ⭐'],
  party: ['🪩 💃🏻 🕺🏻', '💃🏻 💍 🌹', '🍻 🥨 🎉', '🎂 🎉 🎈', '👸🏻 💎 🎉', '🕺🏻 🪩 🎶'],
  gaming: ['🧛🏻 🦇 🌕', '🎲 ♠️ 🏆', '👾 🎮 🕹️', '🥷🏻 🎯 🔥', '🧙🏻 🎲 ✨', '🎮 🏆 ⚡'],
  study: ['👩🏽‍🎓 📚 ✏️', '🌍 💬 🥨', '🎓 📚 💡'],
  cooking: ['👩🏻‍🍳 🍅 🥘', '🍰 🍓 🍫', '🧁 🍪 ☕', '👨🏽‍🍳 🍋 🌶️'],
  fitness: ['💪🏻 ⚡ 🥇', '🏃🏻‍♀️ 👟 💧', '🥊 🔥 🏆'],
  art: ['👩🏼‍🎨 🖌️ 🌈', '📜 🎸 🌹', '☕ 📖 🌙', '🎭 🎬 🍿'],
  tech: ['👩🏽‍🚀 🛰️ ⭐', '🤖 ☕ ⚡', '🚀 🪐 ✨'],
}

/** `phase` runs from 0 to 1 in a cover that moves: things swing, lights breathe. */
async function compose(emojis: string, palette: Palette, phase = 0) {
  const [large = '', left = '', right = ''] = emojis.split(' ')
  const swing = Math.sin(phase * 2 * Math.PI)
  const isPerson = isCutOff(large)
  const lights: Parameters<typeof backdrop>[3] = [
    [256, isPerson ? 290 : 262, 270 + 20 * swing, 0.8],
    [70, 60, 90, 0.4 - 0.15 * swing],
    [460, 330, 70, 0.35 + 0.15 * swing],
    [70, 400, 60, 0.3],
    [400, 40, 40, 0.45 + 0.2 * swing],
  ]
  const sky = backdrop(SIDE, SIDE, palette, lights, 10 + 36 * phase)
  const layers = await Promise.all([
    place({ emoji: left, size: 126, x: 100, y: 170 + 8 * swing, turn: -14 + 10 * swing }),
    place({ emoji: right, size: 112, x: 412, y: 150 - 8 * swing, turn: 14 + 10 * swing }),
    place({ emoji: large, size: isPerson ? 400 : 320, x: 256, y: 256, turn: phase ? 4 * swing : 0 }, SIDE),
  ])
  return sharp(sky).composite(layers).removeAlpha()
}

/** The cover called "music-3" or "moving-party-0": a room's category, and which of its pictures. */
export async function drawCover(name: string): Promise<Buffer | undefined> {
  const [, moving, tag = '', digits] = /^(moving-)?([a-z]+)-(\d{1,3})$/.exec(name) ?? []
  const choice = scenes[tag]
  if (!choice) return undefined
  const number = Number(digits)
  const scene = choice[number % choice.length] ?? ''
  const palette = palettes[(Object.keys(scenes).indexOf(tag) * 3 + number * 7) % palettes.length] as Palette
  if (!moving) return (await compose(scene, palette)).webp({ quality: 82, effort: 2 }).toBuffer()

  const frames = await Promise.all(
    Array.from({ length: FRAMES }, async (_, i) => (await compose(scene, palette, i / FRAMES)).png().toBuffer()),
  )
  return sharp(frames, { join: { animated: true } })
    .webp({ quality: 85, effort: 4, delay: Array(FRAMES).fill(FRAME_MS), loop: 0 })
    .toBuffer()
}
