/*
 * Compares how fast seat changes reach the screen in a silent room and during a flood of chat
 * lines, and checks that the lines arrive in order and memory settles afterwards. The silent time
 * comes first, as it is the yardstick for the busy one. followLines() then hooks into the chat's
 * store, before the flood starts.
 */
import { buildWeb } from '../buildWeb'
import { report } from './figures'
import { type Measured, measure } from './measure'
import { enterFullRoom, FRAME_MS, ROOM, seatTime } from './seatChanges'

const SILENT_MS = 20_000
const CHAT_MS = 60_000
const LINES_PER_SECOND = 50
/** Five in a second fly over the room. */
const FLY_ONE_OF = 10
const REST_MS = 60_000
const MB = 1024 * 1024

declare global {
  interface Window {
    /** The numbers of the lines that the chat has taken, in their order. */
    takenLines: number[]
  }
}

/** Runs in the page, with every plain object there: listens to the one that holds the chat's lines. */
function watchLines(this: object[]) {
  type Store = { get(): { text: string }[]; subscribe(listener: () => void): void }
  const store = this.find((object): object is Store => {
    // The cheap test on the shape comes first, so that get() is called on few objects. The store
    // is recognised by a line with text, so the chat must not be empty.
    if (!('get' in object && 'subscribe' in object) || Object.keys(object).length !== 3) return false
    const value = (object as Store).get()
    return Array.isArray(value) && value.some((line) => line?.text !== undefined)
  }) as Store
  window.takenLines = []
  store.subscribe(() => {
    // Lines that are no number become NaN and are passed over, so ordinary chat does not disturb
    // the count.
    const number = Number(store.get().at(-1)?.text)
    if (number) window.takenLines.push(number)
  })
}

/** The app shows its store to nobody, but the browser knows every object. */
async function followLines({ inspect }: Measured) {
  const { result } = await inspect.send('Runtime.evaluate', { expression: 'Object.prototype' })
  const { objects } = await inspect.send('Runtime.queryObjects', { prototypeObjectId: result.objectId ?? '' })
  const { objectId } = objects
  const { exceptionDetails } = await inspect.send('Runtime.callFunctionOn', {
    objectId,
    functionDeclaration: `${watchLines}`,
  })
  if (exceptionDetails) throw new Error(`The chat's lines were not found: ${exceptionDetails.exception?.description}`)
  // The handle would keep every object found alive, and the memory readings would include them.
  await inspect.send('Runtime.releaseObject', { objectId: objectId ?? '' })
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, heap, page } = measured
  await enterFullRoom(measured)
  const silent = await seatTime(measured, SILENT_MS)
  await followLines(measured)
  const before = await heap()

  const flood = { perSecond: LINES_PER_SECOND, seconds: CHAT_MS / 1000, flyOneOf: FLY_ONE_OF }
  await control.press('Numbered lines', { room: ROOM, ...flood })
  const busy = await seatTime(measured, CHAT_MS)
  await page.waitForTimeout(1000)
  const lines = await page.evaluate(() => window.takenLines)
  const count = (LINES_PER_SECOND * CHAT_MS) / 1000
  // A line counts only at its own place: of five lines, 1, 2, 4, 5 leaves just two in place and
  // gives 3 lost.
  const lost = count - lines.filter((line, place) => line === place + 1).length

  await page.waitForTimeout(REST_MS)
  const grown = (await heap()) - before
  report([
    {
      'Seat change to screen in a silent room, 95 of 100, in ms': [silent],
      'Seat change to screen while everybody writes, 95 of 100, in ms': [busy, Math.min(50, silent + FRAME_MS)],
      [`Of ${count} lines, lost on the way or out of order`]: [lost, 0],
      'Memory a minute later, in MB more': [grown / MB, 5],
    },
  ])
})
