/*
 * Plays the part of an app for tests: it signs people in over HTTP, opens their sockets and
 * records what those hear. `startForTwo` and `startWithRoom` build on `signIn` to prepare a
 * server, and `enterRoom` turns a signed-in visitor into a guest with a live connection.
 */
import type { ServerEventName, ServerEvents } from '@protocol/events'
import { io } from 'socket.io-client'
import { startServer } from '../startServer'

/** Somebody with the calls and the live connection of an app, for tests. */
export async function signIn(address: string, name: string) {
  const send = async (method: string, path: string, body?: object) => {
    // A form goes without a content type, because `fetch` has to add the boundary itself.
    const isForm = body instanceof FormData
    const answer = await fetch(`${address}api/v1${path}`, {
      method,
      headers: { Authorization: `Bearer ${token}`, ...(body && !isForm && { 'Content-Type': 'application/json' }) },
      body: isForm ? body : body && JSON.stringify(body),
    })
    const { data, error } = await answer.json()
    // Refusals don't throw; they come back as `error`, for tests to compare.
    return { status: answer.status, error, data }
  }
  // `send` reads this at each call, so calls after the login carry the token it gave.
  let token = ''
  const account = { emailOrPhone: `${name}@example.com`, password: 'Yuvo1234', deviceId: name }
  const { tokens, user } = (await send('POST', '/auth/login', account)).data
  token = tokens.accessToken

  return {
    id: user._id as string,
    token,
    send,
    join: (room: string, password?: string) => send('POST', `/voice/rooms/${room}/join`, { password }),
    leave: (room: string) => send('POST', `/voice/rooms/${room}/leave`),
    // `forceNew` gives each call its own connection, so one person can have several pages open.
    connect: () => io(address, { auth: { token }, transports: ['websocket'], forceNew: true }),
  }
}

export type Visitor = Awaited<ReturnType<typeof signIn>>

/** A fresh server, with Ayşe and Can signed in. */
export async function startForTwo() {
  const server = await startServer({ port: 0 })
  return { server, ayse: await signIn(server.address, 'ayse'), can: await signIn(server.address, 'can') }
}

/** The same, and a room that is Ayşe's. */
export async function startWithRoom(roomName: string, maxSeats: number) {
  const people = await startForTwo()
  const details = { roomName, roomTag: 'music', isPublic: true, maxSeats }
  const { data } = await people.ayse.send('POST', '/voice/rooms', details)
  return { ...people, roomId: data.room._id as string }
}

/** Enters as an app does, and notes what is told there. */
export async function enterRoom(visitor: Visitor, roomId: string) {
  const socket = visitor.connect()
  const news: [event: string, data: unknown][] = []
  // Listens before joining, so that `news` also has what is told during the entry.
  socket.onAny((event, data) => news.push([event, data]))
  // The place has to exist first, or `voice:join_room` is refused with `NOT_IN_ROOM`.
  await visitor.join(roomId)
  await socket.emitWithAck('voice:join_room', { roomId })
  return {
    socket,
    news,
    // Filters `news` anew at each call, so polling sees events that came later.
    about: <Name extends ServerEventName>(name: Name) =>
      news.filter(([event]) => event === name).map(([, data]) => data as ServerEvents[Name]),
    /** What the server answers to an event. */
    send: (event: string, data: object = {}) => socket.emitWithAck(event, { roomId, ...data }),
  }
}

export type Guest = Awaited<ReturnType<typeof enterRoom>>
