import sharp from 'sharp'
import type { LudoColor } from '../../../protocol/rules/ludoBoard'
import { emojiShape } from '../glow'
import { wrought } from '../metalwork'
import type { Drawing, Picture } from '../style'

/** Enamel of each colour, in the light and where it is deep. */
export const enamels: Readonly<Record<LudoColor, readonly [light: string, dark: string]>> = {
  1: ['#2fc04f', '#075a26'],
  2: ['#ffc928', '#b06a00'],
  3: ['#2f9bff', '#063f9e'],
  4: ['#ff4a44', '#8f0a1c'],
}

const clover =
  'M0-1.050C0.420-1.050 0.600-0.640 0.340-0.340C0.640-0.600 1.050-0.420 1.050 0C1.050 0.420 0.640 0.600 0.340 0.340C0.600 0.640 0.420 1.050 0 1.050C-0.420 1.050-0.600 0.640-0.340 0.340C-0.640 0.600-1.050 0.420-1.050 0C-1.050-0.420-0.640-0.600-0.340-0.340C-0.600-0.640-0.420-1.050 0-1.050Z'
const star =
  'M0-1.080L0.320-0.400 1.060-0.310 0.510 0.190 0.660 0.930 0 0.560-0.660 0.930-0.510 0.190-1.060-0.310-0.320-0.400Z'
const gem = 'M0-1.100L0.840 0 0 1.100-0.840 0Z'
const heart =
  'M0 1C-0.700 0.480-1.060 0.120-1.060-0.360C-1.060-0.760-0.780-0.960-0.500-0.960C-0.260-0.960-0.080-0.820 0-0.600C0.080-0.820 0.260-0.960 0.500-0.960C0.780-0.960 1.060-0.760 1.060-0.360C1.060 0.120 0.700 0.480 0 1Z'

const signs: Readonly<Record<LudoColor, string>> = { 1: clover, 2: star, 3: gem, 4: heart }

/** What tells the colours apart for those who can't tell red from green. Around (0, 0), about 1 in radius. */
export const signPath = (color: LudoColor, rest: string) =>
  `<path d="${signs[color]}" stroke-linejoin="round" ${rest}/>`

/** A filter: pale around its outline and in its own shadow, a thing stands out from whatever lies below. */
export const rim = (
  width: number,
  colour = '#fffaf0',
) => `<filter id="rim" x="-15%" y="-15%" width="130%" height="130%">
  <feMorphology in="SourceAlpha" operator="dilate" radius="${width}" result="wide"/><feGaussianBlur in="wide" stdDeviation="${width * 0.27}" result="even"/>
  <feFlood flood-color="${colour}"/><feComposite in2="even" operator="in" result="pale"/>
  <feGaussianBlur in="wide" stdDeviation="${width * 1.2}"/><feOffset dy="${width * 0.8}" result="low"/><feFlood flood-color="#1a0a00" flood-opacity="0.650"/><feComposite in2="low" operator="in" result="shadow"/>
  <feMerge><feMergeNode in="shadow"/><feMergeNode in="pale"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`

/** A gradient for edges of metal. */
export const brassy = `<linearGradient id="brassy" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fff6cc"/><stop offset="0.35" stop-color="#f0b840"/><stop offset="0.65" stop-color="#b06a14"/><stop offset="1" stop-color="#ffdf8a"/></linearGradient>`

type Still = { name: string; size?: number | readonly [width: number, height: number]; pixels: number }

/** A picture of the game, on 100 units in width unless told otherwise. */
export function ludoStill({ name, size = 100, pixels }: Still, draw: () => Promise<string> | string): Drawing {
  const [width, height] = typeof size === 'number' ? [size, size] : size
  const path = `assets/images/ludo106/${name.includes('.') ? name : `${name}.webp`}`
  return wrought({ path, width, height, sharp: pixels / width, draw: async () => draw() })
}

/** A 3D emoji with a pale rim, `size` units wide around (50, 50). */
export const thing = async (code: string, size = 88) =>
  `${rim(2)}<g filter="url(#rim)"><g transform="translate(${50 - size / 2} ${50 - size / 2}) scale(${size / 200})">${await emojiShape(code)}</g></g>`

/** A picture as a part of a drawing, its middle at (x, y). */
export async function placed(
  picture: Picture,
  [x, y, width, height = width]: readonly [x: number, y: number, width: number, height?: number],
  rest = '',
): Promise<string> {
  const png = await sharp(Buffer.from(picture.svg), { density: 150 })
    .resize(picture.width, picture.height)
    .png()
    .toBuffer()
  return `<image x="${x - width / 2}" y="${y - height / 2}" width="${width}" height="${height}" ${rest} href="data:image/png;base64,${png.toString('base64')}"/>`
}
