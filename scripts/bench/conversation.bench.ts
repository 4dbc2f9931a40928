/*
 * Times how fast a short and a long conversation open, then how the long one scrolls and how it
 * holds up under a stream of messages. The setup makes "1" the newest text of both, which is how
 * an opening is known to be done. Both are read up once before the timing, and the openings take
 * turns. The long one then stays open, because reading and stream work in the thread they find, in
 * that order.
 */
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, median } from './measure'
import { signInAyse } from './signInAyse'
import { cutLine, readUp, typeOn } from './thread'

type Conversation = { from: string; name: RegExp; messages: number; onPhone: number }

const short: Conversation = { from: 'elif', name: /^Elif/, messages: 60, onPhone: 60 }
const long: Conversation = { from: 'can', name: /^Can/, messages: 5000, onPhone: 500 }
const OPENINGS = 11
const READ_UP = 1000
const SETTLE_MS = 2000

const PER_SECOND = 20
const SECONDS = 50
const CUTS = 5
const MB = 1024 * 1024

/** Runs in the page: from the next tap to the frame that shows "1", the newest message. */
async function fromTapToNewest() {
  // Tap timestamps and animation frames count from the same origin, so they can be subtracted.
  // Capturing on the window hears the tap before the app's own handlers run.
  const tap = await new Promise<Event>((resolve) => addEventListener('click', resolve, { capture: true, once: true }))
  while (document.querySelector('[role=log] > * > :last-child')?.textContent !== '1') {
    await new Promise(requestAnimationFrame)
  }
  // A frame callback runs before its frame is painted, so the start of the next frame stands for
  // the moment the message was on screen.
  return (await new Promise<number>(requestAnimationFrame)) - tap.timeStamp
}

const thread = ({ page }: Measured) => page.getByRole('log')

async function open(measured: Measured, { name }: Conversation): Promise<number> {
  const { page } = measured
  const row = page.getByRole('button', { name }).first()
  await row.waitFor()
  await page.waitForTimeout(SETTLE_MS / 2)
  // Not awaited here: it ends only after the tap on the next line, so waiting for it now would
  // wait forever.
  const painted = page.evaluate(fromTapToNewest)
  await row.tap()
  await thread(measured).getByText('1', { exact: true }).waitFor()
  return painted
}

async function close(measured: Measured) {
  await measured.page.waitForTimeout(SETTLE_MS / 2)
  await measured.page.goBack()
  // Until the old thread is gone, the next opening could find its "1" and end too early.
  await thread(measured).waitFor({ state: 'detached' })
}

/** Reads up until so many lie on the phone. */
async function keepOnPhone(measured: Measured, conversation: Conversation) {
  await open(measured, conversation)
  // They come in pages of 50: with the last ten of a page, all of it is there.
  await thread(measured).evaluate(readUp, conversation.onPhone - 10)
  await close(measured)
}

async function openings(measured: Measured): Promise<Figures> {
  const times: Record<'short' | 'long', number[]> = { short: [], long: [] }
  for (let opening = 0; opening < OPENINGS; opening++) {
    times.short.push(await open(measured, short))
    await close(measured)
    times.long.push(await open(measured, long))
    await close(measured)
  }
  const ofShort = median(times.short)
  // The limit follows the short one: if that takes 200 ms, the long one may take 300.
  return {
    [`From the tap to the newest of ${short.messages} messages, in ms`]: [ofShort],
    [`From the tap to the newest of ${long.messages} messages, in ms`]: [median(times.long), 1.5 * ofShort],
  }
}

async function reading(measured: Measured): Promise<Figures> {
  // Dozens of openings lie behind it. Clearing them away would cost a frame of this.
  await measured.heap()
  // This goes twice as far up as keepOnPhone did, so it also passes messages that were not read
  // before.
  const { frames, jump } = await thread(measured).evaluate(readUp, READ_UP)
  return {
    ...frameFigures(frames, `Up through ${READ_UP} messages`),
    'Most that the message under the eye moved by itself, in px': [jump, 1],
  }
}

/** The partner writes without a pause, while the user types and the line comes and goes. */
async function stream(measured: Measured): Promise<Figures> {
  const { control, heap, page } = measured
  const count = PER_SECOND * SECONDS
  await thread(measured).evaluate((box) => box.scroll({ top: 0 }))
  await page.waitForTimeout(SETTLE_MS)
  const before = await heap()

  await control.press('Numbered messages', { person: 'ayse', from: long.from, count, perSecond: PER_SECOND })
  const [letters] = await Promise.all([typeOn(page, SECONDS), cutLine(control, SECONDS, CUTS)])
  await thread(measured).getByText(`${count}`, { exact: true }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  const grown = (await heap()) - before

  // Read back only after the memory was taken, or what this loads would count as growth.
  const { passed } = await thread(measured).evaluate(readUp, count)
  // The newest comes first: place 0 must read "1000" and place 999 must read "1". One lost or
  // doubled message shifts the older ones, so it counts for many.
  const inPlace = passed.filter((text, place) => text === `${count - place}`).length
  return {
    ...letters,
    [`Of ${count} messages, lost, doubled or out of order`]: [count - inPlace, 0],
    'Memory afterwards, in MB more': [grown / MB, 10],
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  for (const { from, messages } of [short, long]) {
    // One fewer than the total, as the numbered message completes it: 4999 and 1 make 5000.
    await control.press('Fill a conversation', { person: 'ayse', with: from, count: messages - 1 })
    await control.press('Numbered messages', { person: 'ayse', from, count: 1, perSecond: 100 })
  }
  await signInAyse(page)
  await page.reload()
  await page.getByRole('tab', { name: 'Chat' }).tap()

  await keepOnPhone(measured, short)
  await keepOnPhone(measured, long)
  const opened = await openings(measured)
  await open(measured, long)
  report([{ ...opened, ...(await reading(measured)), ...(await stream(measured)) }])
})
