/*
 * Checks how video files are read, and then the whole way of a video post: refusal, waiting,
 * success, failure and the daily limit. The second test moves the server's clock instead of
 * waiting, and watches two sockets, one for what the author hears and one for what others do.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Post } from '@protocol/feed'
import { expect, test } from 'vitest'
import { readVideo } from '../files/readVideo'
import { startForTwo } from '../room/visitor'

const read = (name: string) => readFileSync(join(import.meta.dirname, '../art/posts', `${name}.mp4`))

/** As phones store an upright film: lying down, with the note to turn it. */
function turned(film: Buffer): Buffer {
  // Works on a copy, so the film that was read stays unchanged.
  const copy = Buffer.from(film)
  // In a version 0 track header, the first number of the turning matrix lies 44 bytes after the
  // start of the name 'tkhd'. Zero there goes with a quarter turn, so 640 by 360 must be read as
  // 360 by 640.
  copy.writeInt32BE(0, copy.indexOf('tkhd') + 44)
  return copy
}

test.each([
  ['a wide film', read('train'), { seconds: 8, width: 640, height: 360 }],
  ['one that is to be turned', turned(read('train')), { seconds: 8, width: 360, height: 640 }],
  ['one that was cut off', read('train').subarray(0, 60), undefined],
  ['no film', Buffer.from('GIF89a, and nothing else'), undefined],
])('%s', (_name, file, facts) => expect(readVideo(file)).toEqual(facts))

test('a short video is there a moment later, and its author hears how it went', async () => {
  const { server, ayse, can } = await startForTwo()
  // One helper for both events: live news carries a `type`, the word on a video a `status`, and
  // whichever is there gets noted.
  const listen = async (visitor: typeof can, event: string) => {
    const socket = visitor.connect()
    await new Promise<void>((resolve) => socket.on('connect', resolve))
    const news: unknown[] = []
    socket.on(event, ({ type, status }) => news.push(type ?? status))
    return { socket, news }
  }
  // Both listen before the first upload, so no news can be missed.
  const [own, others] = [await listen(can, 'post_video_status'), await listen(ayse, 'live_post_update')]
  const send = (name: string) => {
    const form = new FormData()
    form.append('content', '')
    form.append('privacy', 'public')
    form.append('video', new Blob([new Uint8Array(read(name))]), 'film.mp4')
    return can.send('POST', '/posts/video', form)
  }
  const left = async () => (await can.send('GET', '/posts/video/eligibility')).data

  expect((await send('trainTooLong')).error).toBe('VIDEO_TOO_LONG')
  // The film that was too long has not used up one of the three.
  expect(await left()).toEqual({ allowed: true, maxSeconds: 20, maxBytes: 50 * 1024 * 1024, remainingToday: 3 })
  const { post } = (await send('rain')).data
  // The upload has been answered, but the three seconds are not over, so neither of them has heard
  // anything.
  expect([own.news, others.news]).toEqual([[], []])
  await server.control.press('The next video fails')
  await send('cat')
  // One minute is more than the processing takes, so both waiting videos are settled. Ayşe hears
  // only of the one that worked.
  await server.control.press('Move the clock', { minutes: 1 })
  await expect.poll(() => [own.news, others.news]).toEqual([['ready', 'failed'], ['new_post']])

  await send('train')
  // The third of the day. The one that failed has counted too, so none is left.
  expect(await left()).toMatchObject({ allowed: false, remainingToday: 0 })
  expect((await send('train')).error).toBe('VIDEO_LIMIT')
  const [latest]: Post[] = (await ayse.send('GET', '/posts/feed?page=1&limit=20')).data.posts
  // The last film is still being processed, so the newest post in the feed is the first one sent,
  // under the _id its author was given at the upload.
  expect(latest).toMatchObject({ _id: post._id, videos: [{ metadata: { width: 360, height: 640, duration: 8 } }] })
  for (const { socket } of [own, others]) socket.disconnect()
  await server.stop()
})
