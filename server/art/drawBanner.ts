/*
 * Builds a wide WebP from a small table of texts, emojis and palettes. The name picks a row; a
 * backdrop is painted in its palette, and the emojis, the large thing in front and two lines of
 * white text are prepared side by side. They are then laid on in one fixed order. A name without a
 * row gives undefined.
 */
import { createRequire } from 'node:module'
import { join } from 'node:path'
import sharp, { type OverlayOptions } from 'sharp'
import { backdrop, isCutOff, layer, palettes, pixelsOf, place } from './scene'

const WIDTH = 1100
const HEIGHT = 480
const LEFT = 100

/**
 * Resolved while the module loads, so a font file that cannot be found fails the import, not a
 * single banner.
 */
const font = (file: string) => createRequire(import.meta.url).resolve(`@expo-google-fonts/inter/${file}`)
const fonts = {
  title: { font: 'Inter Black', fontfile: font('900Black/Inter_900Black.ttf') },
  line: { font: 'Inter SemiBold', fontfile: font('600SemiBold/Inter_600SemiBold.ttf') },
}

type Banner = {
  title: string
  line: string
  palette: number
  /** The person or thing in front, and what flies around it. */
  emojis: [large: string, left: string, right: string, below: string]
  /**
   * Counts only for an emoji in front, 310 if left out. A picture is resized to 400 wide whatever
   * stands here.
   */
  size?: number
  /** One of the app's own in front, in place of the first emoji. */
  picture?: string
}

const banners: Record<string, Banner> = {
  coins: {
    title: 'Coins',
    line: 'For gifts and more',
    palette: 5,
    emojis: ['💰', '🪙', '💎', '✨'],
    picture: 'coins/coins-6',
  },
  party: { title: 'Party Square', line: 'Tonight is yours', palette: 0, emojis: ['💃🏻', '🎊', '🪅', '🥁'], size: 400 },
  stars: {
    title: 'Weekly Star',
    line: 'Who shines this week?',
    palette: 3,
    emojis: ['👩🏽‍🚀', '🌟', '🏆', '💎'],
    size: 400,
  },
  family: { title: 'Families', line: 'Better together', palette: 7, emojis: ['🦉', '💛', '🛡️', '🌙'] },
  guide: { title: 'Room Guide', line: 'For good evenings', palette: 8, emojis: ['🎙️', '💡', '🎧', '✨'] },
  vip: { title: 'VIP Center', line: 'Frames and effects', palette: 9, emojis: ['👸🏻', '👑', '💎', '✨'], size: 400 },
  rewards: { title: 'Rewards', line: 'Something every day', palette: 2, emojis: ['🎁', '🪙', '💰', '⭐'] },
}

/** Words in the app's own letters, whatever fonts this machine has. */
async function write(text: string, kind: keyof typeof fonts, height: number, top: number): Promise<OverlayOptions> {
  // The text goes in as Pango markup, so a title with & or < has to be escaped first.
  const words = { text: `<span foreground="white">${text}</span>`, rgba: true, ...fonts[kind] }
  // The font names carry no size, so the dpi alone sets how large the letters get: height 76 gives
  // 456, height 40 gives 240.
  const { data, info } = await sharp({ text: { ...words, dpi: height * 6 } })
    .raw()
    .toBuffer({ resolveWithObject: true })
  const { width, height: drawn, channels } = info
  // Raw pixels have no header, so width, height and channels must travel with them.
  return { input: data, raw: { width, height: drawn, channels }, left: LEFT, top }
}

async function placePicture(name: string): Promise<OverlayOptions> {
  const file = join(import.meta.dirname, `../../assets/images/${name}.webp`)
  return layer(await pixelsOf(sharp(file).resize(400)), { x: 830, y: 240 })
}

/** Words on the left. A wide window shows only the strip in the middle. */
export async function drawBanner(name: string): Promise<Buffer | undefined> {
  const banner = banners[name]
  const palette = palettes[banner?.palette ?? 0]
  if (!banner || !palette) return undefined

  const [large, left, right, below] = banner.emojis
  const sky = backdrop(
    WIDTH,
    HEIGHT,
    palette,
    [
      [830, 240, 340, 0.75],
      [60, 60, 130, 0.3],
      [480, 430, 110, 0.3],
      [1040, 90, 70, 0.4],
    ],
    24,
  )
  // The order of this list is the order of painting: the small emojis first, the large thing over
  // them, the words last.
  const layers = await Promise.all([
    place({ emoji: left, size: 130, x: 655, y: 170, turn: -14 }),
    place({ emoji: right, size: 130, x: 1010, y: 180, turn: 14 }),
    place({ emoji: below, size: 90, x: 640, y: 340, turn: 12 }),
    banner.picture
      ? placePicture(banner.picture)
      : place({
          emoji: large,
          size: banner.size ?? 310,
          x: 830,
          ...(isCutOff(large) ? { y: HEIGHT, stands: true } : { y: 240 }),
        }),
    write(banner.title, 'title', 76, 168),
    write(banner.line, 'line', 40, 272),
  ])
  return sharp(sky).composite(layers).removeAlpha().webp({ quality: 85, effort: 2 }).toBuffer()
}
