import * as avataaars from '@dicebear/avataaars'
import { createAvatar } from '@dicebear/core'
import sharp from 'sharp'

const PIXELS = 400

/** Cyan, magenta and violet, as in the app. */
const backgrounds = ['0090c8', '50e0ff', 'ff5aa8', '8664f7']

type Looks = avataaars.Options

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
export function drawAvatar(name: string, gender?: string): Promise<Buffer> {
  const avatar = createAvatar(avataaars, {
    seed: name,
    mouth: ['smile', 'twinkle', 'default'],
    eyes: ['default', 'happy', 'wink', 'side'],
    eyebrows: ['default', 'defaultNatural', 'raisedExcited', 'raisedExcitedNatural'],
    clothing: ['blazerAndShirt', 'blazerAndSweater', 'collarAndSweater', 'hoodie', 'shirtCrewNeck', 'shirtVNeck'],
    accessories: ['prescription02', 'round'],
    hairColor: ['2c1b18', '4a312c', '724133', 'b58143'],
    facialHairColor: ['2c1b18', '4a312c'],
    skinColor: ['ae5d29', 'd08b5b', 'edb98a', 'ffdbb4'],
    backgroundType: ['gradientLinear'],
    backgroundColor: backgrounds,
    ...looksOf(gender),
  })
  return sharp(Buffer.from(avatar.toString()), { density: 150 }).resize(PIXELS).webp({ quality: 85 }).toBuffer()
}
