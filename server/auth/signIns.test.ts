/*
 * Checks how sign-ins are renewed, replaced and ended, over HTTP and on a live socket connection.
 * Each test gets a server of its own, because they move its clock, ban devices and expire tokens.
 * They all sign in as the same sample person and tell the devices apart by deviceId alone.
 */
import type { SignIn } from '@protocol/auth'
import { io } from 'socket.io-client'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { type RunningServer, startServer } from '../startServer'

let server: RunningServer

beforeEach(async () => {
  server = await startServer({ port: 0 })
})
afterEach(() => server.stop())

/**
 * Posts when there is a body and gets otherwise. Without a token the header reads "Bearer
 * undefined", which login and refresh have to put up with. The server's address already ends in a
 * slash.
 */
async function send(path: string, { body, token }: { body?: object; token?: string } = {}) {
  const answer = await fetch(`${server.address}api/v1${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` },
    ...(body && { body: JSON.stringify(body) }),
  })
  const { data, error } = await answer.json()
  return { status: answer.status, data, error }
}

async function signIn(deviceId: string): Promise<SignIn['tokens']> {
  const body = { emailOrPhone: 'ayse@example.com', password: 'Yuvo1234', deviceId }
  return (await send('/auth/login', { body })).data.tokens
}

/** How a handshake ends: "connect", or the server's reason against it. */
function connect(token: string) {
  // Without reconnection there is one attempt per token, and no client keeps trying after the
  // server has stopped.
  const socket = io(server.address, { auth: { token }, transports: ['websocket'], reconnection: false })
  const outcome = new Promise((resolve) => {
    socket.on('connect', () => resolve('connect'))
    socket.on('connect_error', ({ message }) => resolve(message))
  })
  return { socket, outcome }
}

test('a refresh token works once and for one device; a quick repeat gets the same answer', async () => {
  const { refreshToken } = await signIn('phone')
  const refresh = (deviceId: string) => send('/auth/refresh', { body: { refreshToken, deviceId } })

  // The wrong device comes first to show that its refusal doesn't use the token up.
  expect(await refresh('other phone')).toMatchObject({ status: 401, error: 'WRONG_DEVICE' })
  const first = await refresh('phone')
  expect(first.status).toBe(200)
  // Equal down to the tokens: the repeat gets the stored answer and no new pair.
  expect(await refresh('phone')).toEqual(first)
  // Two minutes are past the one minute in which a repeat is answered.
  await server.control.press('Move the clock', { minutes: 2 })
  expect(await refresh('phone')).toMatchObject({ status: 401, error: 'TOKEN_USED' })
})

test('a sign-in elsewhere ends the one before, on its connection too', async () => {
  const phone = await signIn('phone')
  const { socket, outcome } = connect(phone.accessToken)
  expect(await outcome).toBe('connect')
  // Listens before the second sign-in, or the event could pass unheard.
  const told = new Promise((resolve) => socket.on('session:replaced', () => resolve('told')))

  const tablet = await signIn('tablet')
  expect(await told).toBe('told')
  expect(await send('/auth/me', { token: phone.accessToken })).toMatchObject({ status: 401, error: 'SESSION_REPLACED' })
  expect(await connect(phone.accessToken).outcome).toBe('SESSION_REPLACED')
  expect(await send('/auth/me', { token: tablet.accessToken })).toMatchObject({ status: 200 })
})

test('phones that can’t tell who they are never count as the same one', async () => {
  // Must equal the name the server looks for. It adds a random part at each sign-in, so the second
  // one replaces the first as if from another device.
  const unknown = 'unknown-device'
  const phone = await signIn(unknown)
  const other = await signIn(unknown)
  expect(await send('/auth/me', { token: phone.accessToken })).toMatchObject({ error: 'SESSION_REPLACED' })
  const body = { refreshToken: other.refreshToken, deviceId: unknown }
  expect(await send('/auth/refresh', { body })).toMatchObject({ status: 200 })

  await server.control.press('Ban device', { person: 'ayse' })
  const me = async (token: string) => (await send('/auth/me', { token })).data.user.isAdvancedBanned
  expect(await me(other.accessToken)).toBe(true)
  // The ban holds for the banned sign-in's own random name, and the next sign-in gets a new one.
  expect(await me((await signIn(unknown)).accessToken)).toBe(false)
})

test('lifted bans free the device somebody was banned on, wherever they have signed in since', async () => {
  await signIn('phone')
  await server.control.press('Ban device', { person: 'ayse' })
  // Now the current device is not the banned one, so lifting has to go by where the ban was made.
  await signIn('tablet')
  await server.control.press('Lift bans', { person: 'ayse' })
  const { accessToken } = await signIn('phone')
  expect((await send('/auth/me', { token: accessToken })).data.user.isAdvancedBanned).toBe(false)
})

test('an expired access token still connects, and a restart signs nobody out', async () => {
  const { accessToken, refreshToken } = await signIn('phone')
  await server.control.press('Access token expires now', { person: 'ayse' })
  expect(await send('/auth/me', { token: accessToken })).toMatchObject({ status: 401, error: 'TOKEN_EXPIRED' })
  // A handshake asks whose token it is and not how old it is.
  expect(await connect(accessToken).outcome).toBe('connect')

  await server.stop()
  // The new server remembers no sign-in and takes the person, device and start from the token.
  // Assigning it to the shared variable lets afterEach stop this one.
  server = await startServer({ port: 0 })
  expect(await send('/auth/refresh', { body: { refreshToken, deviceId: 'phone' } })).toMatchObject({ status: 200 })
})
