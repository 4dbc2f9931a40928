import { createSocket } from 'node:dgram'
import { type AddressInfo, connect } from 'node:net'
import { JoinRequest, SignalRequest, SignalResponse, WrappedJoinRequest } from '@livekit/protocol'
import fastify from 'fastify'
import { Server } from 'socket.io'
import { beforeEach, expect, test, vi } from 'vitest'
import { RTCPeerConnection } from 'werift'
import { WebSocket } from 'ws'
import { serveVoice } from './serveVoice'
import { createVoiceToken } from './token'
import { VoiceServer } from './voiceServer'

const HOST = '127.0.0.1'
const SECRET = 'secret'
const inAnHour = Math.floor(Date.now() / 1000) + 3600
const claims = { iss: 'test', sub: 'ayse', exp: inAnHour, video: { room: 'room', roomJoin: true } }
const token = createVoiceToken(claims, SECRET)
const plainJoin = new WrappedJoinRequest({ joinRequest: new JoinRequest().toBinary() }).toBinary()
const pathFor = (token: string, join = Buffer.from(plainJoin).toString('base64url')) =>
  `/rtc/v1?access_token=${token}&join_request=${join}`

let voice: VoiceServer
let port: number

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  voice = new VoiceServer(SECRET)
  const app = fastify({ forceCloseConnections: true })
  serveVoice(app, voice)
  // They share the port, and it ends what neither of them answers.
  new Server().attach(app.server, { destroyUpgradeTimeout: 200 })
  await app.listen({ port: 0, host: HOST })
  port = (app.server.address() as AddressInfo).port
  await voice.listen(port, HOST)
  return () => {
    voice.close()
    return app.close()
  }
})

test.each([
  ['good', token, 200],
  ['forged', createVoiceToken(claims, 'guessed'), 401],
  ['expired', createVoiceToken({ ...claims, exp: inAnHour - 7200 }, SECRET), 401],
  ['meant for something else', createVoiceToken({ ...claims, video: { room: 'room' } }, SECRET), 401],
  ['unreadable', 'a.b.c', 401],
])('token: %s', async (_name, token, status) => {
  const answer = await fetch(`http://${HOST}:${port}/rtc/v1/validate?access_token=${token}`)
  expect(answer.status).toBe(status)

  const socket = new WebSocket(`ws://${HOST}:${port}${pathFor(token)}`)
  const answered = await new Promise((resolve) => {
    socket.on('open', () => resolve(200)).on('unexpected-response', (_request, { statusCode }) => resolve(statusCode))
    socket.on('error', () => {})
  })
  expect(answered).toBe(status)
  socket.terminate()
})

/** Somebody who only listens. Counts what arrives. */
function listen() {
  let packets = 0
  let link: RTCPeerConnection
  const join = () => {
    const socket = new WebSocket(`ws://${HOST}:${port}${pathFor(token)}`)
    link = new RTCPeerConnection({ iceServers: [], iceAdditionalHostAddresses: [HOST] })
    // On a busy machine this library asks twice for its keys, and fails at the second answer. Apps connect anew, too.
    link.connectionStateChange.subscribe((state) => state === 'failed' && join())
    link.onTrack.subscribe((track) => track.onReceiveRtp.subscribe(() => packets++))
    const offer = async () => {
      link.addTransceiver('audio', { direction: 'recvonly' })
      await link.setLocalDescription(await link.createOffer())
      const sdp = link.localDescription?.sdp
      socket.send(new SignalRequest({ message: { case: 'offer', value: { type: 'offer', sdp } } }).toBinary())
    }
    socket.on('message', async (data: Buffer) => {
      const { message } = SignalResponse.fromBinary(data)
      if (message.case === 'join' || message.case === 'mediaSectionsRequirement') await offer()
      if (message.case === 'answer') await link.setRemoteDescription({ type: 'answer', sdp: message.value.sdp })
    })
  }
  join()
  return { packets: () => packets, close: () => link.close() }
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
const brokenFrame = Buffer.alloc(9, 0xff)

function ask(path: string) {
  const socket = connect({ port, host: HOST, allowHalfOpen: true }).on('error', () => {})
  socket.write(
    `GET ${path} HTTP/1.1\r\nHost: here\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n` +
      'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n\r\n',
  )
  return socket
}

/** Asks for a socket, sends something nobody can read, and hangs up. */
async function disturb(path: string) {
  const socket = ask(path)
  await pause(50)
  socket.write(brokenFrame)
  await pause(20)
  socket.resetAndDestroy()
}

// An error that nobody catches fails the run.
test('garbage on the voice socket and the voice port leaves the others talking', async () => {
  const listener = listen()
  await expect.poll(() => voice.rooms.size).toBe(1)
  voice.talkerIn('room', 'can')?.talk(20_000)
  await expect.poll(() => listener.packets()).toBeGreaterThan(10)

  const other = createVoiceToken({ ...claims, sub: 'mert' }, SECRET)
  // One that never hangs up must not keep the server from ending.
  ask('//')
  for (const path of ['//', pathFor('forged'), pathFor(other, 'rubbish'), pathFor(other)]) await disturb(path)

  const guest = new WebSocket(`ws://${HOST}:${port}${pathFor(other)}`)
  await new Promise((resolve) => guest.once('open', resolve))
  guest.send('text')
  guest.send(new SignalRequest({ message: { case: 'offer', value: { type: 'offer', sdp: 'rubbish' } } }).toBinary())
  for (let byte = 0; byte < 256; byte++) guest.send(Buffer.alloc(byte, byte))

  const datagrams = createSocket('udp4')
  for (let byte = 0; byte < 256; byte++) datagrams.send(Buffer.alloc(1 + (byte % 64), byte), port, HOST)
  // Questions for a way that end too early, or name an unknown one.
  for (let length = 2; length < 40; length++) {
    datagrams.send(
      Buffer.concat([Buffer.from([0, 1]), Buffer.alloc(18), Buffer.from([0, 6, 0, 200])], length),
      port,
      HOST,
    )
  }

  await pause(200)
  const before = listener.packets()
  await expect.poll(() => listener.packets()).toBeGreaterThan(before + 20)
  datagrams.close()
  guest.terminate()
  await listener.close()
})
