import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { json } from 'node:stream/consumers'
import { expect, test } from 'vitest'
import { createVoiceToken } from './token'
import { serviceVoice } from './voice'

test('a real service is told of rights and removals, with a token that lets us manage the room', async () => {
  const requests: { method?: string; url?: string; body: unknown; token: string }[] = []
  const server = createServer(async (request: IncomingMessage, response) => {
    const { method, url, headers } = request
    requests.push({ method, url, body: await json(request), token: headers.authorization?.split('Bearer ')[1] ?? '' })
    response.end('{}')
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const voice = serviceVoice(`ws://127.0.0.1:${(server.address() as AddressInfo).port}`, 'key', 'secret')

  voice.allowPublishing('room', 'ayse', true)
  await expect.poll(() => requests).toHaveLength(1)
  voice.remove('room', 'ayse')
  await expect.poll(() => requests).toHaveLength(2)
  server.close()

  const sent = { method: 'POST', token: expect.any(String) }
  expect(requests).toEqual([
    {
      ...sent,
      url: '/twirp/livekit.RoomService/UpdateParticipant',
      body: { room: 'room', identity: 'ayse', permission: { canSubscribe: true, canPublish: true } },
    },
    {
      ...sent,
      url: '/twirp/livekit.RoomService/RemoveParticipant',
      body: { room: 'room', identity: 'ayse' },
    },
  ])
  for (const { token } of requests) {
    const claims = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString())
    expect(claims).toMatchObject({ iss: 'key', video: { roomAdmin: true, room: 'room' } })
    expect(claims.exp).toBeGreaterThan(Date.now() / 1000)
    expect(token).toBe(createVoiceToken(claims, 'secret'))
  }
})
