import { expect, test } from 'vitest'
import { forgetPlace } from './forgetPlace'

const PLACE = '+41.0082+028.9784/'

const latin = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0))
const number = (value: number) => String.fromCharCode(...[24, 16, 8, 0].map((shift) => (value >>> shift) & 255))
const part = (name: string, ...inside: string[]) => number(8 + inside.join('').length) + name + inside.join('')
const longPart = (name: string, inside: string) =>
  `${number(1)}${name}${number(0)}${number(16 + inside.length)}${inside}`

function openFilm(content: string) {
  const bytes = latin(content)
  return {
    offset: 0,
    readBytes(length: number) {
      return bytes.slice(this.offset, this.offset + length)
    },
    writeBytes(written: Uint8Array) {
      bytes.set(written, this.offset)
    },
    text: () => String.fromCharCode(...bytes),
  }
}

const track = part('trak', part('udta', 'name of the track'))
const noted = [part('udta', part('\xa9xyz', PLACE)), part('meta', part('keys', 'location'), part('ilst', PLACE))]
const head = part('ftyp', 'qt  ')

test.each([
  ['at the end, as cameras write them', head + longPart('mdat', 'udta pictures'), ''],
  ['at the start, as they are sent', head, part('mdat', 'udta pictures')],
  ['with a broken end', head, `${number(1)}udta`],
])('notes are skipped by players, and the rest stays: %s', (_name, before, after) => {
  const film = openFilm(before + part('moov', part('mvhd', 'length'), track, ...noted) + after)
  forgetPlace(film, film.text().length)
  const skipped = noted.map((note) => note.replace(/udta|meta/, 'free'))
  expect(film.text()).toBe(before + part('moov', part('mvhd', 'length'), track, ...skipped) + after)
})

test.each([
  ['', 'nothing'],
  [`${number(3)}moov`, 'a wrong length'],
  ['\x1aE\xdf\xa3 a WebM film of some length', 'another form'],
])('%j is left alone: %s', (content) => {
  const film = openFilm(content)
  forgetPlace(film, content.length)
  expect(film.text()).toBe(content)
})
