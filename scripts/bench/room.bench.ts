/*
 * Fills one room with 500 people, drives a phone-sized page through it, and reports how fast the
 * room opens, what is drawn again, how many frames come late and how memory grows. The steps share
 * one page and one room, so their order matters: two timed entries, the measurements inside the
 * room, then ten visits from outside. They look at the page partly through window.roomWatch, which
 * watchRoom.js brings in, while the control feeds events into the room. The steps hand back
 * labelled figures, which are merged into one record for the report.
 */
import { join } from 'node:path'
import { buildWeb } from '../buildWeb'
import { type Figures, lateShare, report } from './figures'
import { countAnimations, type Measured, measure } from './measure'
import { signInAyse } from './signInAyse'

const ROOM = 'Otuz'
const SEATS = 30
const WINDOW_MS = 5000
/** Late frames come in groups. */
const FRAMES_MS = 12_000
const SETTLE_MS = 3000
/**
 * Also the unit of the tap figures: 700 ms from tap to seats count as 3.5 late answers.
 */
const LATE_ANSWER_MS = 200
const PRESSES = 60
const LINES = 20
const WORD = 'merhaba'

/**
 * The keys of others are the names handed to count(true, ...), such as header or bar.
 */
type Counts = { seats: number; idleSeats: number; others: Record<string, number> }

declare global {
  interface Window {
    /** See watchRoom.js. */
    roomWatch: {
      /**
       * Starts counting; the call with false below ends it and hands over the counts.
       */
      count(isOn: true, parts: Record<string, Element | null>): void
      count(isOn: false): Counts
      listeners(): number
      frames(ms: number): Promise<number[]>
      fromTapToSeats(count: number): Promise<number>
      watchPicture(name: string): void
      watchLine(text: string, patienceMs: number): void
      shown: Promise<number>
    }
  }
}

const card = ({ page }: Measured) => page.getByRole('button', { name: new RegExp(`^${ROOM},`) })

/** By finger, as on a phone: wherever a mouse rests, the browser looks what lies under it after each change. */
async function enter(measured: Measured): Promise<number> {
  const { page } = measured
  await card(measured).waitFor()
  // Not awaited yet: the watcher has to be in place before the tap, and it finishes only after it.
  const painted = page.evaluate((seats) => window.roomWatch.fromTapToSeats(seats), SEATS)
  await card(measured).tap()
  return painted
}

/**
 * Leaving takes two taps. The wait for the room's card at the end lets the next enter() start from
 * the home page.
 */
async function leave(measured: Measured) {
  const { page } = measured
  await page.getByRole('button', { name: 'exit', exact: true }).tap()
  await page.getByText('Exit', { exact: true }).tap()
  await card(measured).waitFor()
}

const fill = ({ control }: Measured, people: number) => control.press('Fill a room', { room: ROOM, people })

/** Measures while so many events a second come in. */
async function during<Value>(
  { control, page }: Measured,
  stream: { perSecond: number; of?: 'seats' },
  look: () => Promise<Value>,
) {
  // The same control ends the stream, with perSecond at 0. Calls of during() must not be nested,
  // as the inner one would stop the stream of the outer one.
  await control.press('Stream of events', { room: ROOM, ...stream })
  await page.waitForTimeout(1000)
  const value = await look()
  await control.press('Stream of events', { room: ROOM, perSecond: 0 })
  return value
}

async function redraws(measured: Measured): Promise<Figures> {
  const { page } = measured
  const { seats, idleSeats, others } = await during(measured, { perSecond: 50, of: 'seats' }, async () => {
    // The parts are found by their place around the exit button: the header two levels above it,
    // the badges right after the header. Whoever moves that button changes what is counted here.
    await page.evaluate(() => {
      const bar = document.querySelector('[role=toolbar]')
      const header = document.querySelector('[aria-label=exit]')?.parentElement?.parentElement ?? null
      window.roomWatch.count(true, { header, badges: header?.nextElementSibling ?? null, bar })
    })
    await page.waitForTimeout(WINDOW_MS)
    return page.evaluate(() => window.roomWatch.count(false))
  })
  // Without this check, a stream that never arrives would give zeros below and look like a perfect
  // result.
  if (seats === 0) throw new Error('No seat was drawn again: the events do not arrive, or React no longer tells.')
  return {
    'Redraws of seats without news': [idleSeats, 0],
    'Redraws of the header by what happens on seats': [others.header ?? 0, 0],
    'Redraws of the badges by what happens on seats': [others.badges ?? 0, 0],
    'Redraws of the bottom bar by what happens on seats': [others.bar ?? 0, 0],
  }
}

async function work(measured: Measured): Promise<Figures> {
  const { busy, inspect, page } = measured
  const lateFrames = async () => {
    const frames = await page.evaluate((ms) => window.roomWatch.frames(ms), FRAMES_MS)
    return lateShare(frames)
  }
  // busy() gives a share, so 0.3 becomes 30 %.
  const busyAt = (perSecond: number) => during(measured, { perSecond }, async () => 100 * (await busy(WINDOW_MS)))

  const calm = await busyAt(50)
  const full = await busyAt(200)
  const lateAt50 = await during(measured, { perSecond: 50 }, lateFrames)
  const lateAt200 = await during(measured, { perSecond: 200 }, lateFrames)
  // Rate 4 leaves a quarter of the processor's speed. It stays until it is set again, so it must
  // go back to 1 before the comparison with 50 people.
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const lateWhenSlow = await during(measured, { perSecond: 50 }, lateFrames)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  // Same stream, fewer people: 39 % busy with 500 and 30 % with 50 would give 1.3. Afterwards the
  // room is filled again, because the later steps use it too.
  await fill(measured, 50)
  const fewPeople = await busyAt(200)
  await fill(measured, 500)
  return {
    'Busy at 50 events a second, in %': [calm, 30],
    'Busy at 200 events a second, in %': [full, 45],
    'Busy at 200 events a second compared to 50 people': [full / fewPeople, 1.3],
    'Late frames at 50 events a second, in %': [lateAt50, 1],
    'Late frames at 200 events a second, in %': [lateAt200, 5],
    'Late frames at 50 events a second on a quarter of the processor, in %': [lateWhenSlow, 10],
  }
}

/** What people feel who press and write in a busy room. */
async function feel(measured: Measured): Promise<Figures> {
  const { page } = measured
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const speaker = page.getByRole('button', { name: /^Turn O(n|ff) Speaker$/ })
  const shown = () => page.evaluate(() => window.roomWatch.shown)
  // Finger, mouse and keyboard take turns, so 60 presses make 20 of each.
  const ways = [() => speaker.tap(), () => speaker.click(), () => speaker.press('Enter')]

  return during(measured, { perSecond: 50 }, async () => {
    const presses: number[] = []
    for (let i = 0; i < PRESSES; i++) {
      // The watcher is set before the press and its promise read after it; the other way round, a
      // quick picture could be missed.
      await page.evaluate(() => window.roomWatch.watchPicture('Speaker'))
      await ways[i % ways.length]?.()
      presses.push(await shown())
      // Never at the same moment of the room's own drawings.
      await page.waitForTimeout(37 * (i % 7))
    }

    const lines: number[] = []
    let lost = 0
    for (let i = 0; i < LINES; i++) {
      await button('chat').click()
      await page.waitForTimeout(150)
      await page.keyboard.type(WORD)
      // Typing starts 150 ms after the click, whether or not the field has the focus by then. If
      // only "haba" arrived, 3 of the 7 letters would be lost.
      lost += WORD.length - (await page.locator('textarea').inputValue()).length
      // The number tells the lines apart, and the dot keeps "merhaba 1." from being found within
      // "merhaba 10.".
      const text = `${WORD} ${i}.`
      await page.locator('textarea').fill(text)
      await page.evaluate((line) => window.roomWatch.watchLine(line, 2000), text)
      await page.keyboard.press('Enter')
      lines.push(await shown())
    }
    return {
      'From a press to its picture, 95 of 100, in ms': [highest(presses, 0.95), 100],
      'Letters lost right after a click on "chat"': [lost, 0],
      'Own lines that never show': [lines.filter((ms) => !Number.isFinite(ms)).length, 0],
      'From "Send" to the own line, the slowest, in ms': [highest(lines, 1), 200],
    }
  })
}

/**
 * The value that the given share of all values does not exceed. For 60 presses and 0.95 it is the
 * 57th smallest, so the three slowest are left out; a share of 1 gives the maximum, and an empty
 * list NaN.
 */
const highest = (values: number[], share: number) =>
  values.toSorted((a, b) => a - b)[Math.ceil(share * values.length) - 1] ?? Number.NaN

async function memory({ control, heap }: Measured): Promise<Figures> {
  const send = (events: number) => control.press('Send events as fast as they are taken', { room: ROOM, events })
  // The first reading comes after 1,500 events, so what the page sets up once is in both readings
  // and only growth counts.
  await send(1500)
  const before = await heap()
  await send(28_500)
  return { 'Memory after 30,000 events compared to 1,500': [(await heap()) / before, 1.1] }
}

async function visits(measured: Measured): Promise<Figures> {
  const { heap, page } = measured
  const listeners: number[] = []
  const heaps: number[] = []
  for (let visit = 0; visit < 10; visit++) {
    await enter(measured)
    await page.waitForTimeout(SETTLE_MS)
    // Read inside the room, at the same point of the visit each time, so that a surplus at the
    // tenth visit means listeners left behind by earlier ones.
    listeners.push(await page.evaluate(() => window.roomWatch.listeners()))
    await leave(measured)
    heaps.push(await heap())
  }
  return {
    'Memory after ten visits compared to two': [(heaps[9] ?? 0) / (heaps[1] ?? 0), 1.1],
    'Listeners on the connection more than at the first visit': [(listeners[9] ?? 0) - (listeners[0] ?? 0), 0],
  }
}

/** How many late answers long it takes to see the seats. */
async function fromTapToSeats(measured: Measured): Promise<number> {
  const { control, page } = measured
  await card(measured).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  // Covers every call for up to 1000 answers, hence the faults are taken away again before the
  // settling below.
  const late = { call: '*', times: 1000, answer: 'late', lateByMs: LATE_ANSWER_MS }
  await control.press('Carry out, but lose the answer', late)
  const ms = await enter(measured)
  await control.press('No more faults')
  await page.waitForTimeout(SETTLE_MS)
  return ms / LATE_ANSWER_MS
}

await measure(buildWeb(), '', async (measured) => {
  const { page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  // Before the home page first asks for rooms: the fullest stand on top.
  await fill(measured, 500)
  await signInAyse(page)
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRoom.js') })
  // An init script runs only in documents loaded after it was added, so without this reload
  // window.roomWatch would not exist.
  await page.reload()

  const first = await fromTapToSeats(measured)
  await leave(measured)
  const later = await fromTapToSeats(measured)
  // The spreads run from top to bottom: the animations are counted before any stream has started,
  // and the 30,000 events come last.
  const inside = {
    // Whatever changes on the page, the browser goes through all of them.
    'Animations that run while nothing happens': [await countAnimations(page), 20],
    ...(await feel(measured)),
    ...(await redraws(measured)),
    ...(await work(measured)),
    ...(await memory(measured)),
  } satisfies Figures
  // visits() begins with a tap on the room's card, so the page has to be outside by then.
  await leave(measured)
  report([
    {
      ...inside,
      ...(await visits(measured)),
      'From the first tap to painted seats, in late answers': [first, 4],
      'From a later tap to painted seats, in late answers': [later, 4],
    },
  ])
})
