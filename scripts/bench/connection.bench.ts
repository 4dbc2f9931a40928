import type { AppSocket } from '../../src/core/connection/socket'
import { buildWeb } from '../buildWeb'
import { report } from './figures'
import { type Measured, measure } from './measure'

const DROPS = 500
const SETTLE_MS = 5000
const MB = 1024 * 1024

declare global {
  interface Window {
    /** What the development build shows of its live connection. */
    connection: { getState(): { socket: AppSocket | null; isConnected: boolean } }
  }
}

/** Cuts the connection and waits until the app has come back by itself. */
async function drop({ page, control }: Measured) {
  const id = await page.evaluate(() => window.connection.getState().socket?.id)
  await control.press('Cut', { person: 'ayse' })
  await page.waitForFunction((before) => {
    const { socket, isConnected } = window.connection.getState()
    return isConnected && socket?.id !== before
  }, id)
}

/** Listeners on the connection and on the client behind it, whatever they listen to. */
const countListeners = ({ page }: Measured) =>
  page.evaluate(() => {
    const { socket } = window.connection.getState()
    const lists = [socket, socket?.io].flatMap((emitter) =>
      Object.values((emitter as unknown as { _callbacks: Record<string, unknown[]> })._callbacks),
    )
    return lists.reduce((sum, list) => sum + list.length, socket?.listenersAny().length ?? 0)
  })

/** Connection objects that are still in memory, in use or forgotten. */
async function countConnections({ inspect }: Measured): Promise<number> {
  const { result: kind } = await inspect.send('Runtime.evaluate', {
    expression: 'Object.getPrototypeOf(connection.getState().socket)',
  })
  const { objects } = await inspect.send('Runtime.queryObjects', { prototypeObjectId: kind.objectId ?? '' })
  const { result: count } = await inspect.send('Runtime.callFunctionOn', {
    objectId: objects.objectId,
    functionDeclaration: 'function () { return this.length }',
  })
  await inspect.send('Runtime.releaseObject', { objectId: objects.objectId ?? '' })
  return count.value
}

await measure(buildWeb(), '?as=ayse', async (measured) => {
  const { page, heap } = measured
  // The home page listens too, and its pictures take memory.
  await page.getByRole('tab', { name: 'Profile' }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  // The pause before each new attempt is not what is measured: 500 of them take ten minutes.
  await page.evaluate(() => window.connection.getState().socket?.io.reconnectionDelay(1).reconnectionDelayMax(1))

  await drop(measured)
  const listeners = await countListeners(measured)
  const before = await heap()
  for (let count = 1; count < DROPS; count++) await drop(measured)
  const growth = (await heap()) - before

  report([
    {
      [`Connection objects after ${DROPS} dropped connections`]: [await countConnections(measured), 1],
      'Listeners more than after the first': [(await countListeners(measured)) - listeners, 0],
      'Memory, in MB more than after the first': [growth / MB, 5],
    },
  ])
})
