import { expect, test } from 'vitest'
import { isPlayerAddress } from './videoSite'
import { extractYoutubeId } from './youtubeId'

const id = 'dQ-w4w9_gXc'

test.each<[string | null, string | null]>([
  [id, id],
  [`  ${id}\n`, id],
  ['dQ-w4w9_gX', null],
  ['dQ-w4w9_gXcc', null],
  [`https://www.youtube.com/watch?app=desktop&v=${id}&t=12s`, id],
  [`https://www.youtube.com/watch?v=AAAAAAAAAAA&v=${id}&list=v=short`, id],
  [`https://www.youtube.com/watch?app=desktop v=${id}`, null],
  [`Look: m.youtube.com/watch?v=${id}!`, id],
  [`https://youtu.be/AAAAAAAAAAA or https://www.youtube.com/watch?v=${id}`, id],
  [`https://youtu.be/${id}?si=x`, id],
  [`https://www.youtube.com/embed/${id}`, id],
  [`https://youtube.com/shorts/${id}`, id],
  [`https://www.youtube.com/live/${id}?feature=share`, id],
  ['https://www.youtube.com/@channel', null],
  [`https://vimeo.example/watch?v=${id}`, null],
  ['', null],
  [null, null],
])('the video in %s', (text, found) => expect(extractYoutubeId(text)).toBe(found))

test.each<[string, boolean]>([
  ['https://www.youtube.com/embed/x', true],
  ['https://youtube.com/', true],
  ['https://r4---sn.googlevideo.com/videoplayback', true],
  ['http://www.youtube.com/', false],
  ['https://evil.example/?to=www.youtube.com', false],
  ['https://notyoutube.com/', false],
  ['https://youtube.com.evil.example/', false],
  ['intent://www.youtube.com', false],
  ['', false],
])('the player may go to %s: %s', (address, may) => expect(isPlayerAddress(address)).toBe(may))
