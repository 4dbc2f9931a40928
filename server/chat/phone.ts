import type { ServerEventName, ServerEvents } from '@protocol/events'
import { startForTwo, type Visitor } from '../room/visitor'

/** Somebody’s app, with all it has been told, for tests. */
export async function connect(visitor: Visitor) {
  const socket = visitor.connect()
  let news: [event: string, data: unknown][] = []
  socket.onAny((event, data) => news.push([event, data]))
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  return {
    ...visitor,
    socket,
    emit: (event: string, data: object) => socket.emitWithAck(event, data),
    /** What it has heard of since the last time. What was sent before an answer has come by then. */
    async heard<Name extends ServerEventName>(name: Name) {
      await socket.emitWithAck('typing_stop', {})
      const found = news.filter(([event]) => event === name).map(([, data]) => data as ServerEvents[Name])
      news = news.filter(([event]) => event !== name)
      return found
    },
  }
}

export type Phone = Awaited<ReturnType<typeof connect>>

/** A fresh server, with Ayşe’s and Can’s apps. */
export async function startWithPhones() {
  const { server, ...people } = await startForTwo()
  return { server, ayse: await connect(people.ayse), can: await connect(people.can) }
}
