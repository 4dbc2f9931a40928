import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import type { Db } from '../core/db'
import { smallCopy } from '../files/savePhoto'
import { idOf } from '../people/samplePeople'
import { drawAvatar } from './drawAvatar'
import { drawBanner } from './drawBanner'
import { drawCover } from './drawCover'
import { drawEmblem } from './drawEmblem'
import { cutTall, drawPhoto, takenInMotion } from './drawPhoto'
import { drawSupportPhoto } from './drawSupportPhoto'
import { readEmoji } from './emoji'
import { keepDrawn } from './keepDrawn'
import { drawGamePoster } from './posters/drawGamePoster'
import { drawPoster } from './posters/drawPoster'
import { recordingOf } from './sounds/murmur'
import { songFile } from './sounds/songs'

export type Picture = Promise<Buffer | undefined>

export const read = (path: string): Picture => readFile(path).catch(() => undefined)

/** Folders whose files are served as they lie there. */
const finished = [
  'agencies',
  'bubbles',
  'cars',
  'films',
  'frames',
  'gifts',
  'packs',
  'pairs',
  'posts',
  'profiles',
  'reactions',
  'themes',
  'vip',
]

/** What is drawn or spoken in another form than WebP. */
const endings: Record<string, string> = { clip: 'wav', song: 'wav', png: 'png' }

function splitAt(mark: string, name: string): [before: string, after: string] {
  const place = name.indexOf(mark)
  return [name.slice(0, Math.max(0, place)), name.slice(place + 1)]
}

/** "can-12": twelve seconds of Can. */
async function speak(clip: string): Picture {
  const [, name = '', seconds] = /^(.+)-(\d{1,3})$/.exec(clip) ?? []
  return seconds ? recordingOf(idOf(name), Number(seconds)) : undefined
}

/** For all servers of this process: benchmarks and walks start one after the other. */
const drawn = new Map<string, Picture>()

/** The sample pictures by kind and file name. */
export function findPictures(db: Db) {
  /** Names that nobody has are for whoever needs a crowd. */
  const genderOf = (name: string) => db.people.get(idOf(name))?.gender
  const artists = new Map<string, (name: string) => Picture>([
    ['avatar', (name) => drawAvatar(name, genderOf(name))],
    ['banner', drawBanner],
    ['cover', drawCover],
    ['emblem', drawEmblem],
    ['poster', drawPoster],
    ['game', drawGamePoster],
    ['photo', (name) => drawPhoto(name, genderOf)],
    ['support', drawSupportPhoto],
    ['tall', (name) => draw('photo', name).then((photo) => photo && cutTall(photo))],
    // "photo-beach_can": as chats show it.
    ['small', (name) => draw(...splitAt('-', name)).then((photo) => photo && smallCopy(photo))],
    ['blurred', (name) => draw('photo', name).then((photo) => photo && takenInMotion(photo))],
    [
      'png',
      (name) => draw(...splitAt('-', name)).then((photo) => photo && sharp(photo).png({ palette: true }).toBuffer()),
    ],
    ['clip', speak],
    ['song', async (name) => songFile(name)],
  ])

  /** When first asked for; from then on it is kept. */
  function draw(kind: string, name: string): Picture {
    const artist = artists.get(kind)
    const picture = drawn.get(`${kind}/${name}`) ?? keepDrawn(`${kind}-${name}`, async () => artist?.(name))
    drawn.set(`${kind}/${name}`, picture)
    return picture
  }

  return async (kind: string, file: string): Picture => {
    const [, name = '', ending] = /^([\w-]{1,80})\.(webp|png|svga|json|mp4|gif|wav)$/.exec(file) ?? []
    if (finished.includes(kind) && name) return read(join(import.meta.dirname, kind, file))
    if (ending !== (endings[kind] ?? 'webp')) return undefined
    if (kind === 'emoji') return /^[\da-f-]+$/.test(name) ? readEmoji(name).catch(() => undefined) : undefined
    return draw(kind, name)
  }
}
