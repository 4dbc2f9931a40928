/*
 * Logs in over HTTP and gives back calls that carry the token of that login. The address has to
 * end with a slash, since the API path is put straight behind it.
 */
import { io } from 'socket.io-client'

/** Somebody with the calls and the live connection of an app, for tests. */
export async function signIn(address: string, name: string) {
  const send = async (method: string, path: string, body?: object) => {
    // A form goes out as it is and without a Content-Type, because fetch has to write that header
    // with the form's boundary.
    const isForm = body instanceof FormData
    const answer = await fetch(`${address}api/v1${path}`, {
      method,
      headers: { Authorization: `Bearer ${token}`, ...(body && !isForm && { 'Content-Type': 'application/json' }) },
      body: isForm ? body : body && JSON.stringify(body),
    })
    const { data, error } = await answer.json()
    return { status: answer.status, error, data }
  }
  // Still empty during the login. send reads it at each call, so later calls carry the token
  // received.
  let token = ''
  const account = { emailOrPhone: `${name}@example.com`, password: 'Yuvo1234', deviceId: name }
  const { tokens, user } = (await send('POST', '/auth/login', account)).data
  token = tokens.accessToken

  return {
    id: user._id as string,
    send,
    join: (room: string, password?: string) => send('POST', `/voice/rooms/${room}/join`, { password }),
    leave: (room: string) => send('POST', `/voice/rooms/${room}/leave`),
    // forceNew gives each call its own connection, where the client would otherwise share one for
    // the same address.
    connect: () => io(address, { auth: { token }, transports: ['websocket'], forceNew: true }),
  }
}

export type Visitor = Awaited<ReturnType<typeof signIn>>
