/*
 * Keeps a fixed table of sample videos and makes from it what a small video site serves. At load,
 * title and length of each row go into the list of clips, and a song is added by the row's place.
 * The rest of a row, composition, emojis and colours, is read when somebody asks for a thumbnail,
 * which is then kept in memory while the process runs.
 */
import sharp from 'sharp'
import { closeCrop } from '../art/covers/closeCrop'
import { nightScene } from '../art/covers/nightScene'
import { pattern } from '../art/covers/pattern'
import type { Colours, Composition } from '../art/covers/scene'
import { stage } from '../art/covers/stage'
import { stillLife } from '../art/covers/stillLife'
import { painterOf } from '../art/drawCover'
import { songAddress, songList } from '../art/sounds/songs'

export type Clip = {
  vid: string
  title: string
  seconds: number
  /** Address of what is heard. */
  song: string
}

type Plan = [title: string, seconds: number, compose: Composition, emojis: string, colours: Colours]

const plans: Record<string, Plan> = {
  'yuvo-guitar': ['A guitar by the window', 212, stillLife, '🎸 🕯️ 🌹', ['#2b1a12', '#7c4a2f', '#c79a72', '#ffe7c2']],
  'yuvo-sunset': ['Evening over the Bosphorus', 20, closeCrop, '⛵', ['#2a1238', '#7d3a63', '#d98a84', '#ffe0b0']],
  'yuvo-rocket': ['Lift-off in 45 seconds', 45, stage, '🚀', ['#0c1a33', '#2c4f86', '#7fa6d6', '#dcecff']],
  'yuvo-kitten': ['A kitten finds the wool', 65, stillLife, '🐈 🧶 🪴', ['#1f2b22', '#4e7258', '#a3c3a0', '#fff3cf']],
  'yuvo-coffee': [
    'Coffee as my grandmother made it',
    250,
    stillLife,
    '☕ 🫖 🍪',
    ['#241612', '#6b4333', '#b98a6c', '#ffe9d0'],
  ],
  'yuvo-dancer': ['First steps: dance with us', 168, stage, '💃', ['#33101f', '#8c2f4d', '#d98295', '#ffdfd6']],
  'yuvo-planet': ['A slow walk across Mars', 600, nightScene, '👨‍🚀 🛰️', ['#2c1210', '#86402c', '#cf8b63', '#ffe2c0']],
  'yuvo-summer': ['One summer in a minute', 60, pattern, '🍉 🐚 🍦', ['#0b3a40', '#1d8088', '#85c9c0', '#fff4cd']],
  'yuvo-dragon': [
    'The dragon who feared heights',
    305,
    nightScene,
    '🐉 🦋',
    ['#10242c', '#2d6470', '#8dbdb5', '#f3f6c9'],
  ],
  'yuvo-puppet': ['Puppet theatre: the lost key', 380, stage, '🪆', ['#241640', '#604a9c', '#ab9ad8', '#ffe6f2']],
}

/**
 * Songs go round by place in the table: with three songs, the fourth clip gets the first one
 * again. So a row put in the middle also changes what later clips sound like.
 */
export const clips: readonly Clip[] = Object.entries(plans).map(([vid, [title, seconds]], i) => ({
  vid,
  title,
  seconds,
  song: songAddress(songList[i % songList.length]?.name ?? ''),
}))

export const findClip = (vid: string): Clip | undefined => clips.find((clip) => clip.vid === vid)

/**
 * Holds promises, not finished pictures: whoever asks while one is being drawn waits for the same
 * drawing.
 */
const drawn = new Map<string, Promise<Buffer>>()

/** Four to three, as the true site has them. Drawn when first asked for. */
export function thumbnailOf(vid: string): Promise<Buffer> | undefined {
  const [, , compose, emojis = '', colours] = plans[vid] ?? []
  // An unknown id gives no row, so compose is missing and the answer is undefined at once, without
  // a promise.
  if (!compose || !colours) return undefined
  const picture = drawn.get(vid) ?? draw({ compose, emojis, colours, name: vid })
  drawn.set(vid, picture)
  return picture
}

async function draw(motif: Parameters<typeof painterOf>[0]): Promise<Buffer> {
  // The picture in between goes uncompressed, since it is decoded again right away. Sharp covers
  // the new size and cuts off what is too much: a square becomes 512 by 512, then loses 64 rows
  // each at top and bottom.
  const square = await (await painterOf(motif)()).png({ compressionLevel: 0 }).toBuffer()
  return sharp(square).resize(512, 384).jpeg({ quality: 88 }).toBuffer()
}
