/*
 * Tries the uploads of photos, clips and videos against one running server that all tests share.
 * Ayşe's app collects what it is told, and `heard` takes out the events of one name. A test
 * therefore has to fetch the messages it caused, or a later check for an empty list fails. The
 * first test goes through the app's own upload code, the others post their forms directly.
 */
import type { RouteData } from '@protocol/routes'
import axios from 'axios'
import sharp from 'sharp'
import { afterAll, expect, test, vi } from 'vitest'
import { signIn } from '../room/visitor'
import { type Phone, startWithPhones } from './phone'

// Vitest lifts this above the imports, so whatever loads the navigation gets one that is never
// ready.
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

type Sending = 'POST /chat/upload/images'
type Upload = (route: Sending, params: object, fields: object) => Promise<RouteData<Sending>>

const { server, ayse, can } = await startWithPhones()
afterAll(() => server.stop())

/**
 * Real JPEG data in the wanted size, since the photos are measured again after the upload.
 */
const picture = async (width: number, height: number) =>
  new Uint8Array(
    await sharp({ create: { width, height, channels: 3, background: '#18d6e8' } })
      .jpeg()
      .toBuffer(),
  )
/**
 * Serves as a clip and as a video, depending on the field it is sent in.
 */
const webm = () => new Uint8Array([0x1a, 0x45, 0xdf, 0xa3, ...Array(40).fill(1)])

/**
 * Texts go in once, files `count` times under the same name. Every file is called `file.jpg`, also
 * sound and video, so the tests show that the name doesn't decide the type.
 */
function form(fields: Record<string, string | Uint8Array<ArrayBuffer>>, count = 1): FormData {
  const made = new FormData()
  for (const [name, value] of Object.entries(fields)) {
    if (typeof value === 'string') made.append(name, value)
    else for (let i = 0; i < count; i++) made.append(name, new Blob([value]), 'file.jpg')
  }
  return made
}

test('photos that leave the app together arrive in their order, the caption under the last', async () => {
  vi.stubEnv('EXPO_PUBLIC_API_BASE_URL', `${server.address}api/v1`)
  // Set before the app's code is loaded, because an axios instance copies the defaults when it is
  // created.
  axios.defaults.adapter = 'fetch'
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // By name alone: the app's types are those of phones, and don't go with the server's.
  const { upload } = await vi.importActual<{ upload: Upload }>('@/core/calls/upload')
  // The upload is made in Can's name; any other key gives null, as a browser's storage would.
  const stored: Record<string, string> = { accessToken: can.token }
  vi.stubGlobal('localStorage', { getItem: (key: string) => stored[key] ?? null })
  const file = async (width: number, height: number) => ({
    uri: URL.createObjectURL(new Blob([await picture(width, height)])),
    name: 'photo.jpg',
    type: 'image/jpeg',
  })

  // Different shapes, so that a swapped order shows in the sizes below.
  const images = [await file(900, 600), await file(500, 1500)]
  const fields = { recipientId: ayse.id, messageText: ' gezi ', images }
  const answer = await upload('POST /chat/upload/images', {}, fields)

  const heard = await ayse.heard('chat_message_receive')
  expect(heard.map(({ message, messageType }) => [message, messageType])).toEqual([
    ['Image', 'image'],
    ['gezi', 'image'],
  ])
  expect(answer.messages?.map(({ _id }) => _id)).toEqual(heard.map(({ messageId }) => messageId))
  // With equal times, sorting by time could not tell which photo came first.
  expect(heard[0]?.timestamp).not.toBe(heard[1]?.timestamp)
  const [sizes, small] = await Promise.all(
    (['compressedUrl', 'thumbnailUrl'] as const).map((which) =>
      Promise.all(
        heard.map(async ({ media }) => {
          // `fetch` in Node takes whole addresses only, so this also proves that the media
          // addresses arrive complete.
          const photo = await (await fetch(media?.[which] ?? '')).arrayBuffer()
          const { width, height } = await sharp(photo).metadata()
          return [width, height]
        }),
      ),
    ),
  )
  expect(sizes).toEqual([
    [900, 600],
    [500, 1500],
  ])
  // Small pictures are squares of 400, whether the photo is wide or tall.
  expect(small).toEqual([
    [400, 400],
    [400, 400],
  ])
})

test('a clip reaches its receiver when it is announced, and once', async () => {
  // One message per page, so the first page holds just the newest that this person can see.
  const history = async (who: Phone, id: string) =>
    (await who.send('GET', `/chat/conversations/${id}/messages?page=1&limit=1`)).data.messages[0]
  const { message, conversationId } = (
    await can.send('POST', '/chat/upload/voice', form({ recipientId: ayse.id, voice: webm() }))
  ).data
  const voiceUrl = message.media.compressedUrl
  expect((await fetch(voiceUrl)).headers.get('content-type')).toBe('audio/webm')
  expect(await history(can, conversationId)).toMatchObject({ _id: message._id, messageType: 'voice' })
  // The held clip shows for its sender alone. Ayşe still gets an older message here, as the two
  // have written before.
  expect((await history(ayse, conversationId))._id).not.toBe(message._id)
  expect(await ayse.heard('chat_message_receive')).toEqual([])

  // Announced twice, yet the list below must hold exactly one message, as `toMatchObject` also
  // compares the lengths of arrays.
  for (const _ of [1, 2]) await can.emit('chat_voice', { recipientId: ayse.id, voiceUrl, duration: 7 })
  const clip = { messageType: 'voice', media: { compressedUrl: voiceUrl, duration: 7 } }
  expect(await ayse.heard('chat_message_receive')).toMatchObject([{ messageId: message._id, ...clip }])
  expect(await history(ayse, conversationId)).toMatchObject(clip)
})

test('videos belong to VIP 5, into an own conversation, and end after a minute', async () => {
  const zeynep = await signIn(server.address, 'zeynep')
  // Writing to Ayşe gives Zeynep a conversation id of her own to upload into.
  const { conversationId } = await zeynep.connect().emitWithAck('chat_message_send', {
    recipientId: ayse.id,
    message: 'selam',
  })
  // Takes out the greeting, so that only the video is left for the last check.
  await ayse.heard('chat_message_receive')
  const send = async (who: Pick<Phone, 'send'>, id: string, duration: string) => {
    const { data, error } = await who.send(
      'POST',
      '/chat/upload/video',
      form({ conversationId: id, duration, video: webm() }),
    )
    // An error code or the length, so that one list can hold the results of all four uploads.
    return error ?? data.duration
  }
  // The conversation of Ayşe and Can, in which Zeynep has no part.
  const foreign = [ayse.id, can.id].sort().join('-')
  // 61 is the first whole second that is refused. The length goes out as text and comes back as a
  // number.
  expect([
    await send(ayse, conversationId, '8'),
    await send(zeynep, foreign, '8'),
    await send(zeynep, conversationId, '61'),
    await send(zeynep, conversationId, '8'),
  ]).toEqual(['VIP_REQUIRED', 'CONVERSATION_NOT_FOUND', 'VIDEO_TOO_LONG', 8])
  // One entry: the three refused uploads have told Ayşe nothing.
  expect(await ayse.heard('chat_message_receive')).toMatchObject([
    { messageType: 'video', duration: 8, videoUrl: expect.stringMatching(/^http.*\.webm$/) },
  ])
})

// The broken photo keeps its first 30 bytes, so it begins like a JPEG but can't be read to its
// end.
test.each([
  ['six photos at once', 'images', async () => picture(8, 8), 6, 'TOO_MANY_FILES'],
  ['a text called .jpg', 'images', async () => new TextEncoder().encode('no photo'), 1, 'WRONG_FILE_TYPE'],
  ['a broken photo', 'images', async () => (await picture(90, 90)).slice(0, 30), 1, 'WRONG_FILE_TYPE'],
  ['a photo as a clip', 'voice', async () => picture(8, 8), 1, 'WRONG_FILE_TYPE'],
])('refuses %s', async (_name, field, make, count, code) => {
  // `field` names both the route and the form's field, so the two must be spelled alike.
  const path = `/chat/upload/${field}`
  const { error } = await can.send('POST', path, form({ recipientId: ayse.id, [field]: await make() }, count))
  expect(error).toBe(code)
  expect(await ayse.heard('chat_message_receive')).toEqual([])
})
