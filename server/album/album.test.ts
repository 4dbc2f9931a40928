/*
 * Runs the album calls against a real server with two sample people. It leans on the sample
 * albums: can starts with nine photos and ayse with five, so changing those lists breaks the
 * numbers here.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { startForTwo } from '../room/visitor'

test('an album takes nine photos, and keeps the order its owner gives it', async () => {
  const { server, ayse, can } = await startForTwo()
  const drawn = sharp({ create: { width: 8, height: 8, channels: 3, background: '#18d6e8' } })
  const picture = await drawn.png().toBuffer()
  const add = (who: typeof can, content = picture) => {
    const form = new FormData()
    form.append('photo', new Blob([new Uint8Array(content)]), 'me.png')
    return who.send('POST', '/auth/profile/album', form)
  }
  const ids = ({ album }: { album: { _id: string }[] }) => album.map(({ _id }) => _id)

  expect((await add(can)).error).toBe('ALBUM_FULL')
  expect((await add(ayse, Buffer.from('no picture'))).error).toBe('WRONG_FILE_TYPE')
  // The form names each file me.png, so this WebP can only be refused for its content.
  expect((await add(ayse, await drawn.webp().toBuffer())).error).toBe('WRONG_FILE_TYPE')
  // Still begins as a real PNG, so it is the size that fails.
  expect((await add(ayse, Buffer.concat([picture, Buffer.alloc(5 * 1024 * 1024)]))).error).toBe('FILE_TOO_LARGE')
  const photos = ids((await add(ayse)).data)
  expect(photos).toHaveLength(6)

  const turned = photos.toReversed().map((id, order) => ({ id, order }))
  await ayse.send('PUT', '/auth/profile/album/reorder', { order: turned })
  expect(ids((await can.send('GET', `/auth/profile/album/${ayse.id}`)).data)).toEqual(photos.toReversed())
  // One order leaves a photo out, the other names all six but has eleven entries.
  for (const order of [turned.slice(1), [...turned, ...turned.slice(1)]]) {
    expect((await ayse.send('PUT', '/auth/profile/album/reorder', { order })).error).toBe('VALIDATION_ERROR')
  }
  // The first photo has been last since the reversal, so the end is cut off.
  expect(ids((await ayse.send('DELETE', `/auth/profile/album/${photos[0]}`)).data)).toEqual(
    photos.toReversed().slice(0, -1),
  )
  await server.stop()
})
