/*
 * Builds tiny GIFs byte by byte and checks the time that `gifDuration` adds up, then checks which
 * stored texts `readEffectTime` accepts. The pieces are joined in file order: header, colours,
 * times, pictures, end.
 */
import { expect, test } from 'vitest'
import { gifDuration, readEffectTime } from './effectTimes'

/** Size flags 0 mean two colours of three bytes. */
const COLORS = 0x80
const colors = [0, 0, 0, 255, 255, 255]
const start = [...'GIF89a'].map((letter) => letter.charCodeAt(0))
const screen = [...start, 1, 0, 1, 0, COLORS, 0, 0, ...colors]
/** In hundredths of a second. */
const time = (delay: number) => [0x21, 0xf9, 4, 0, delay & 255, delay >> 8, 0, 0]
/** Holds bytes that mean something elsewhere: an end, and a time. */
const picture = [0x2c, 0, 0, 0, 0, 1, 0, 1, 0, COLORS, ...colors, 2, 4, 0x3b, 0x21, 0xf9, 4, 1, 7, 0]
/**
 * The three bytes inside look like the beginning of a time. They must be skipped by their length,
 * not read.
 */
const comment = [0x21, 0xfe, 3, 0x21, 0xf9, 4, 0]
const END = 0x3b

// A time of 500 is stored as 244 and 1, and 244 + 256 × 1 gives 5000 ms; with the 200 ms before it
// that makes 5200.
test.each<[string, number[], number]>([
  [
    'frames without a time stand for 100 ms',
    [...screen, ...[0, 0, 0].flatMap((at) => [...time(at), ...picture]), END],
    300,
  ],
  ['long times have two bytes', [...screen, ...time(20), ...picture, ...time(500), ...picture, END], 5200],
  ['without colours for all', [...start, 1, 0, 1, 0, 0, 0, 0, ...time(5), ...picture, END], 50],
  ['comments say nothing about time', [...screen, ...comment, ...time(5), ...picture, END], 50],
  ['a still', [...screen, ...picture, END], 0],
  ['what follows the end is no part of it', [...screen, ...time(5), ...picture, END, ...time(5)], 50],
  ['cut off within a time', [...screen, ...time(5), ...picture, ...time(5).slice(0, 6)], 50],
  ['cut off within a picture', [...screen, ...time(5), ...picture.slice(0, -4)], 50],
])('a GIF: %s', (_name, file, ms) => expect(gifDuration(Uint8Array.from(file))).toBe(ms))

// Zero is kept only for a GIF, where it records that the file was read and names no time. The
// empty text is no JSON, so parsing throws and gives null.
test.each<[string | null, ReturnType<typeof readEffectTime>]>([
  ['2600', { duration: 2600, isGif: false }],
  ['{"duration":5000,"isGif":true}', { duration: 5000, isGif: true }],
  ['{"duration":0,"isGif":true}', { duration: 0, isGif: true }],
  ['0', null],
  ['{"duration":"long"}', null],
  ['null', null],
  ['soon', null],
  ['', null],
  [null, null],
])('a stored time: %s', (text, time) => expect(readEffectTime(text)).toEqual(time))
