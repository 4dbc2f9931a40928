import * as avataaars from '@dicebear/avataaars'
import { createAvatar, type Options } from '@dicebear/core'
import sharp, { type Sharp } from 'sharp'

/** Profiles show them across the whole page. */
const PIXELS = 640

/** Cyan, magenta and violet, as in the app. */
const backgrounds = ['0090c8', '50e0ff', 'ff5aa8', '8664f7']

type Looks = avataaars.Options
/** What stands behind them. */
type Ground = Pick<Options, 'backgroundType' | 'backgroundColor'>

const women: Looks = {
  top: [
    'bob',
    'bigHair',
    'bun',
    'curly',
    'curvy',
    'hijab',
    'longButNotTooLong',
    'miaWallace',
    'straight01',
    'straight02',
  ],
  facialHairProbability: 0,
}
const men: Looks = {
  top: [
    'dreads01',
    'shaggy',
    'shortCurly',
    'shortFlat',
    'shortRound',
    'shortWaved',
    'theCaesar',
    'theCaesarAndSidePart',
  ],
  facialHair: ['beardLight', 'beardMedium'],
  facialHairProbability: 40,
}
const others: Looks = {
  top: ['bun', 'curly', 'shaggyMullet', 'shortCurly', 'straightAndStrand'],
  facialHairProbability: 0,
}

const looksOf = (gender?: string) => (gender === 'female' ? women : gender === 'male' ? men : others)

/** Somebody in a good mood: left alone, the style also draws people who cry. Equal names look alike for ever. */
const portrait = (name: string, gender?: string, ground: Ground = {}) =>
  createAvatar(avataaars, {
    seed: name,
    mouth: ['smile', 'twinkle', 'default'],
    eyes: ['default', 'happy', 'wink', 'side'],
    eyebrows: ['default', 'defaultNatural', 'raisedExcited', 'raisedExcitedNatural'],
    clothing: ['blazerAndShirt', 'blazerAndSweater', 'collarAndSweater', 'hoodie', 'shirtCrewNeck', 'shirtVNeck'],
    accessories: ['prescription02', 'round'],
    hairColor: ['2c1b18', '4a312c', '724133', 'b58143'],
    facialHairColor: ['2c1b18', '4a312c'],
    skinColor: ['ae5d29', 'd08b5b', 'edb98a', 'ffdbb4'],
    ...looksOf(gender),
    ...ground,
  }).toString()

export function drawAvatar(name: string, gender?: string): Promise<Buffer> {
  const drawing = portrait(name, gender, { backgroundType: ['gradientLinear'], backgroundColor: backgrounds })
  return sharp(Buffer.from(drawing), { density: 170 }).resize(PIXELS).webp({ quality: 85, effort: 2 }).toBuffer()
}

/** The same face, to stand in a photo. */
export const cutOutPerson = (name: string, gender: string | undefined, size: number): Sharp =>
  sharp(Buffer.from(portrait(name, gender)), { density: 240 })
    .trim()
    .resize({ width: size })
