/*
 * Tests what people pay for or have to own in a room: flying messages, pictures, themes, own
 * backgrounds and emojis. Each test talks to a running server as two visitors, ayse and can, and
 * looks at both the answers and the events that reach the room. Time, approvals and balances are
 * set through the control panel, so no test waits for a real cooldown. The helpers above the tests
 * wrap the requests they share.
 */
import type { StoreItem } from '@protocol/mall'
import type { CustomTheme } from '@protocol/themes'
import sharp from 'sharp'
import { beforeEach, expect, test } from 'vitest'
import type { RunningServer } from '../startServer'
import { enterRoom, signIn, startWithRoom, type Visitor } from './visitor'

let server: RunningServer
/**
 * Empty until beforeEach fills it. The cast spares each test a check for undefined.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let roomId = ''

// Every test gets a server of its own, because they move the clock and spend coins.
beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Kahve', 8))
  // Vitest runs a function returned from beforeEach as the clean-up after the test.
  return () => server.stop()
})

const coins = async ({ send }: Visitor) => (await send('GET', '/economy/wallet')).data.wallet.yuvoCoins
/**
 * Acts on can unless the values name another person, as they are spread last.
 */
const press = (label: string, values: object = {}) => server.control.press(label, { person: 'can', ...values })
const sold = async (who: Visitor, type: string, name: string) => {
  const items: StoreItem[] = (await who.send('GET', `/mall/store?type=${type}`)).data.items
  // The cast hides a missing item. A wrong name shows up only later, as undefined.
  return items.find((item) => item.name === name) as StoreItem
}
const picture = (type: 'png' | 'gif' = 'png') =>
  sharp({ create: { width: 60, height: 40, channels: 3, background: '#08f' } })
    .toFormat(type)
    .toBuffer()

async function upload(who: Visitor, path: string, field: string, file: Buffer, fields: Record<string, string> = {}) {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  // The name says MOV whatever the bytes are, so these tests pass only if the server goes by the
  // content.
  form.append(field, new Blob([new Uint8Array(file)]), 'IMG_1.MOV')
  return who.send('POST', path, form)
}

test('a flying message costs a right, else coins', async () => {
  const { about, send } = await enterRoom(can, roomId)
  const fly = (message: string) => send('voice:send_message', { message, type: 'text', flying: true })

  // One character more than the 60 allowed.
  expect(await fly('x'.repeat(61))).toEqual({ ok: false, error: 'TOO_LONG', maxLength: 60 })
  // The next message is carried out, but its sender hears nothing back.
  await press('Next message in a room', { answer: 'none' })
  // Not awaited, because no answer will come. The test watches the coins instead.
  const isAnswered = fly('İyi ki doğdun').then(() => true)
  await expect.poll(() => coins(can)).toBe(950)
  // A race takes the first settled entry in order. The plain 'no' wins only while the promise
  // before it is still open.
  expect(await Promise.race([isAnswered, 'no'])).toBe('no')
  expect(about('voice:message_received')).toMatchObject([{ message: { message: 'İyi ki doğdun', flying: true } }])
  // A second or two may have passed.
  expect(await fly('Bir daha')).toMatchObject({ error: 'COOLDOWN', retryAfter: expect.closeTo(10, -1) })

  // Takes the test past the cooldown, which would otherwise refuse the next message.
  await press('Move the clock', { minutes: 1 })
  await press('Set what is left of packs', { flying: 1 })
  // The one right pays for this message, so the answer names no balance. The next finds none left
  // and costs 50 coins, from 950 to 900.
  expect(await fly('Bir daha')).toEqual({ ok: true, quota: 0 })
  await press('Move the clock', { minutes: 1 })
  expect(await fly('Bir daha')).toEqual({ ok: true, quota: 0, balance: 900 })
  await press('Move the clock', { minutes: 1 })
  // Leaves 30 of the 900 coins, too few for the 50 that a message costs. The refusal must not take
  // them.
  await press('Give or take', { coins: -870 })
  expect(await fly('Son')).toEqual({ ok: false, error: 'INSUFFICIENT_BALANCE', required: 50 })
  expect(await coins(can)).toBe(30)

  await send('voice:get_messages')
  await expect.poll(() => about('voice:messages_history')).toHaveLength(1)
  // Flying messages are seen once and are not part of the history. Searching the whole text finds
  // them in any field.
  expect(JSON.stringify(about('voice:messages_history'))).not.toContain('flying')
})

test('a picture costs a right only when the room gets it, and its sender and moderators remove it', async () => {
  const { about } = await enterRoom(ayse, roomId)
  await enterRoom(can, roomId)
  const show = async (file: Buffer) => upload(can, '/room-images/send', 'image', file, { roomId })
  const quota = async () => (await can.send('GET', `/room-images/quota?roomId=${roomId}`)).data.quota
  const remove = (who: Visitor, id: unknown) => who.send('DELETE', `/room-images/${roomId}/${id}`)

  expect(await show(Buffer.from('no picture at all'))).toMatchObject({ error: 'WRONG_FILE_TYPE' })
  // The file that was no picture set off no cooldown, or this one would be refused as the next one
  // is.
  expect((await show(await picture())).data).toEqual({ pending: false, quota: 4 })
  expect(await show(await picture())).toMatchObject({ error: 'COOLDOWN' })
  await expect.poll(() => about('voice:message_received')).toHaveLength(1)
  // The id is kept apart for the removals at the end.
  const { _id, ...message } = about('voice:message_received')[0]?.message ?? {}
  expect(message).toMatchObject({ type: 'image', image: { width: 60, height: 40 } })

  await press('Pictures in rooms', { waitForApproval: true })
  await press('Move the clock', { minutes: 1 })
  // A waiting picture takes its right at once, from 4 to 3. The refusal gives it back, which the
  // next quota shows.
  expect((await show(await picture())).data).toEqual({ pending: true, quota: 3 })
  await press('Settle waiting pictures', { answer: 'refuse' })
  expect(await quota()).toBe(4)

  // Turning pictures off stops new ones, while those already shown can still be removed.
  await ayse.send('PUT', `/voice/rooms/${roomId}/settings`, { allowImages: false })
  expect(await show(await picture())).toMatchObject({ error: 'ROOM_IMAGES_OFF' })
  expect((await remove(ayse, _id)).status).toBe(200)
  await expect.poll(() => about('voice:message_deleted')).toEqual([{ messageId: _id }])
  // It is gone by now, so even its sender gets 404.
  expect(await remove(can, _id)).toMatchObject({ status: 404 })
})

test('a theme is for those who have it now, and what has run out is sold again', async () => {
  const wear = (who: Visitor, choice: object) => who.send('PUT', `/voice/rooms/${roomId}/theme`, choice)
  const buy = ({ _id }: StoreItem) => ayse.send('POST', '/mall/store/buy', { storeItemId: _id })
  const { about } = await enterRoom(can, roomId)
  const old = await sold(ayse, 'theme', 'Velvet Theatre')

  // The shop still calls a theme owned after it has run out, so this flag alone does not allow
  // wearing it. The next line shows the refusal.
  expect(old.ownership?.isOwned).toBe(true)
  expect(await wear(ayse, { themeId: old._id })).toMatchObject({ error: 'THEME_NOT_OWNED' })
  expect((await buy(old)).data.newBalance).toBe(200)
  // Bought again, it is valid now, and a second purchase is refused.
  expect(await buy(old)).toMatchObject({ error: 'ITEM_ALREADY_OWNED' })
  expect((await wear(ayse, { themeId: old._id })).status).toBe(200)
  // Being in the room is not enough to change its theme.
  expect(await wear(can, { themeId: null })).toMatchObject({ error: 'ERROR_PERMISSION' })
  await expect.poll(() => about('room:theme_changed')).toMatchObject([{ theme: { name: 'Velvet Theatre' } }])
})

test('own backgrounds begin at VIP 4, show once approved, and then stay for a week', async () => {
  const send = async (file: Buffer) => upload(can, '/voice/custom-theme', 'themeImage', file)
  const own = async (): Promise<CustomTheme[]> => (await can.send('GET', '/voice/custom-themes')).data.themes
  const wear = (id?: string) => can.send('PUT', `/voice/rooms/${roomId}/theme`, { customThemeId: id })

  expect(await send(await picture())).toMatchObject({ error: 'VIP_REQUIRED' })
  await press('Set VIP level', { level: 4 })
  // Wearing a background in this room needs a right to the room too, not just the VIP level.
  await press('Make co-owner', { room: 'Kahve' })
  await send(await picture())
  // As iPhones film.
  await send(Buffer.concat([Buffer.from([0, 0, 0, 20]), Buffer.from('ftypqt  '), Buffer.alloc(8)]))
  // They come in the order of their upload.
  const [still, video] = await own()
  // The film is served as mp4, though it was sent under another ending.
  expect(video?.imageUrl).toMatch(/\.mp4$/)
  // Until it is approved, a background counts as not owned, even for its uploader.
  expect(await wear(still?._id)).toMatchObject({ error: 'THEME_NOT_OWNED' })
  await press('Settle waiting backgrounds', { answer: 'approve' })
  expect((await wear(still?._id)).status).toBe(200)
  const { room } = (await can.send('GET', `/voice/rooms/${roomId}`)).data
  const background = await (await fetch(room.customThemeUrl)).arrayBuffer()
  // The picture sent was 60 by 40, so the server has brought it to the size of a phone screen.
  expect(await sharp(background).metadata()).toMatchObject({ width: 1080, height: 1920 })

  const remove = (who: Visitor) => who.send('DELETE', `/voice/custom-theme/${still?._id}`)
  expect(await remove(can)).toMatchObject({ error: 'THEME_LOCKED' })
  // Eight days in minutes, just past the week in which a background cannot be removed.
  await press('Move the clock', { minutes: 8 * 24 * 60 })
  expect((await remove(await signIn(server.address, 'can'))).data).toMatchObject({
    themes: [{ _id: video?._id }],
    quota: 4,
  })
})

test('only emojis that somebody has show on their seat, and with the server’s own address', async () => {
  const { about, send } = await enterRoom(ayse, roomId)
  await press('In a room', { room: 'Kahve', way: 'sit', seat: 2 })
  const line = await enterRoom(can, roomId)
  // Sends a foreign image address on purpose. The expectation at the end shows that the room gets
  // the server's address instead.
  const react = (emojiId?: string) =>
    line.send('voice:emoji_reaction', { emojiId, userId: can.id, emojiImageUrl: 'https://example.com/spy.gif' })
  const crown = await sold(can, 'emoji', 'Crown')

  expect(await react(crown._id)).toMatchObject({ code: 'EMOJI_NOT_OWNED' })
  await can.send('POST', '/mall/store/buy', { storeItemId: crown._id })
  await react(crown._id)
  // A PNG is refused here, as own emojis have to be GIFs.
  expect(await upload(can, '/emoji/personal', 'emoji', await picture())).toMatchObject({ error: 'WRONG_FILE_TYPE' })
  await press('Next GIF waits for approval')
  expect((await upload(can, '/emoji/personal', 'emoji', await picture('gif'))).data).toEqual({ autoApproved: false })
  const [{ _id: gif }] = (await can.send('GET', '/emoji/personal/mine')).data.emojis
  // Still waiting for approval, so this one must not reach the room.
  await react(gif)
  await press('Settle waiting GIFs', { answer: 'approve' })
  await react(gif)
  await send('voice:typing')
  // Of four reactions two arrive. toMatchObject also compares the length of lists, so the one
  // without ownership and the one sent too early would fail the test.
  expect(about('voice:emoji_reaction')).toMatchObject([
    { emojiImageUrl: `${server.address}art/emoji/1f451.webp`, personalEmojiId: null },
    { emojiImageUrl: expect.stringMatching(/\/files\/\w+\.gif$/), personalEmojiId: gif },
  ])
})
