/*
 * Sends pouches into a full room and measures how fast and smoothly this page grabs its share,
 * first alone, then among 49 other visitors, then on a slowed processor. `crowd.isOn` is the
 * switch they share: the guests listen from the start, but grab only once it is set. All wallets
 * are added up before the first pouch and after the last, so that coins lost or paid twice show
 * up. The clock must move on before the second sum, because untaken shares have to be back by
 * then.
 */
import { join } from 'node:path'
import { idOf } from '../../server/people/samplePeople'
import { signIn, type Visitor } from '../../server/room/visitor'
import { buildWeb } from '../buildWeb'
import { lateShare, report } from './figures'
import { type Measured, measure, median } from './measure'
import { enterFullRoom, FRAME_MS, ROOM } from './seatChanges'

const POUCHES = 10
const SLOW_POUCHES = 5
const SILENT_POUCHES = 7
const AMOUNT = 1000
const PEOPLE = 50
const EMPTIED_MS = 2000
/** Until the last card has left the room. */
const REST_MS = 12_000

declare global {
  interface Window {
    /** See watchPouches.js. */
    answerToPaint(): Promise<number>
  }
}

const corner = ({ page }: Measured) => page.getByRole('button', { name: 'Lucky Bag' })

/** Each of them grabs a share of every pouch, one after the other, while `crowd.isOn`. */
async function inviteGuests({ page }: Measured) {
  const address = new URL('/', page.url()).href
  const crowd = { isOn: false }
  const can = await signIn(address, 'can')
  const roomId = idOf(ROOM)
  // One fewer than `PEOPLE`, since the page itself is the fiftieth to grab.
  const guests = await Promise.all(Array.from({ length: PEOPLE - 1 }, (_, i) => signIn(address, `guest-${i + 500}`)))
  const sockets = guests.map((guest) => guest.connect())
  for (const [place, socket] of sockets.entries()) {
    await guests[place]?.join(roomId)
    // Waits for the server's acknowledgement, so that each guest is in the room before the next
    // one follows.
    await socket.emitWithAck('voice:join_room', { roomId })
    socket.on('pouch:active', ({ id: pouchId }) => {
      const grab = () => socket.emit('pouch:grab', { pouchId })
      // Spreads the grabs over the two seconds: place 0 grabs at once, place 25 after 1000 ms, and
      // place 48, the last, after 1920 ms. The switch is read when the pouch is announced, not
      // when the timer ends.
      if (crowd.isOn) setTimeout(grab, (place * EMPTIED_MS) / PEOPLE)
    })
  }
  const sendHome = () => {
    for (const socket of sockets) socket.disconnect()
  }
  // "can" sends the pouches, so his wallet belongs in the sum as well.
  return { crowd, people: [can, ...guests], sendHome }
}

/** Of everybody who takes part. */
async function allCoins({ page }: Measured, people: readonly Visitor[]): Promise<number> {
  // Ayse's wallet is read inside the page, because her token lies in its storage. Her coins are
  // the starting value of the sum below.
  const own = await page.evaluate(async () => {
    const headers = { Authorization: `Bearer ${localStorage.getItem('accessToken')}` }
    const { data } = await (await fetch('/api/v1/economy/wallet', { headers })).json()
    return data.wallet.yuvoCoins as number
  })
  const others = await Promise.all(people.map(({ send }) => send('GET', '/economy/wallet')))
  return others.reduce((sum, { data }) => sum + data.wallet.yuvoCoins, own)
}

const sendPouch = ({ control }: Measured) =>
  control.press('Send a pouch', { room: ROOM, person: 'can', preset: 'small', people: PEOPLE, opensIn: 2 })

/** From the announced pouch to "OK". Gives the time to the painted result, and the frames in which it was emptied. */
async function grab(measured: Measured) {
  const { page } = measured
  await sendPouch(measured)
  await corner(measured).click({ force: true })
  const open = page.getByRole('button', { name: 'Open', exact: true })
  // To look for it again would cost frames.
  await open.focus()
  // All three begin together. The frames are recorded for two seconds and Enter is pressed after
  // one, so the grab falls in the middle of the recording, and `answerToPaint` is already called
  // when the answer comes.
  const [frames, toPaint] = await Promise.all([
    page.evaluate((ms) => window.roomWatch.frames(ms), EMPTIED_MS),
    page.evaluate(() => window.answerToPaint()),
    page.waitForTimeout(EMPTIED_MS / 2).then(() => page.keyboard.press('Enter')),
  ])
  await page.getByRole('button', { name: 'OK', exact: true }).click({ force: true })
  // For a moment no press counts.
  await page.waitForTimeout(1000)
  return { frames, toPaint }
}

/** Others grab while nobody touches this phone. */
async function redraws(measured: Measured) {
  const { control, page } = measured
  await control.press('Write in a room', { room: ROOM, person: 'emre', message: 'Merhaba' })
  await sendPouch(measured)
  await corner(measured).waitFor()
  await page.waitForTimeout(1000)
  await page.evaluate(() => {
    const header = document.querySelector('[aria-label=exit]')?.parentElement?.parentElement ?? null
    // The last div with exactly this text is the innermost one around the message. From there the
    // loop climbs to the first parent whose overflow is not visible, which is taken as the chat.
    // This is why the message is written beforehand.
    let chat = [...document.querySelectorAll('div')].findLast(({ textContent }) => textContent === 'Merhaba') ?? null
    while (chat && getComputedStyle(chat).overflowY === 'visible') chat = chat.parentElement as HTMLDivElement
    if (!header || !chat) throw new Error('The header or the chat was not found.')
    window.roomWatch.count(true, { header, chat })
  })
  await page.waitForTimeout(1000 + EMPTIED_MS)
  const { seats, others } = await page.evaluate(() => window.roomWatch.count(false))
  // A second count, to prove that the first one could see anything: somebody sits down, and at
  // least one seat must be drawn again.
  await page.evaluate(() => window.roomWatch.count(true, {}))
  await control.press('In a room', { room: ROOM, person: 'emre', way: 'sit', seat: 15 })
  await page.waitForTimeout(500)
  if ((await page.evaluate(() => window.roomWatch.count(false))).seats === 0) throw new Error('React no longer tells.')
  return seats + (others.header ?? 0) + (others.chat ?? 0)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, heap, inspect, page } = measured
  // Both scripts have to be added before `enterFullRoom`, which reloads the page and so brings
  // them to life.
  for (const file of ['watchRoom.js', 'watchPouches.js']) {
    await page.addInitScript({ path: join(import.meta.dirname, file) })
  }
  await enterFullRoom(measured)
  const { crowd, people, sendHome } = await inviteGuests(measured)
  const before = await allCoins(measured, people)

  // The switch is still off, so these seven pouches are grabbed by this page alone. They give the
  // time that the busy ones are held against.
  const silent: number[] = []
  for (let i = 0; i < SILENT_POUCHES; i++) silent.push((await grab(measured)).toPaint)

  crowd.isOn = true
  const busy: number[] = []
  const frames: number[] = []
  const heaps: number[] = []
  for (let i = 1; i <= POUCHES; i++) {
    const grabbed = await grab(measured)
    busy.push(grabbed.toPaint)
    frames.push(...grabbed.frames)
    // The heap is read after the second and the tenth pouch only, each time after a rest in which
    // the cards leave the room.
    if (i !== 2 && i !== POUCHES) continue
    await page.waitForTimeout(REST_MS)
    heaps.push(await heap())
  }

  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  // Five times two seconds, as long as the frames of the five slow pouches together. It shows what
  // the slowed processor misses with no pouch about.
  const silentFrames = await page.evaluate((ms) => window.roomWatch.frames(ms), SLOW_POUCHES * EMPTIED_MS)
  const slowFrames: number[] = []
  for (let i = 0; i < SLOW_POUCHES; i++) slowFrames.push(...(await grab(measured)).frames)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  await page.waitForTimeout(REST_MS)
  const drawn = await redraws(measured)

  // What nobody took goes back.
  await control.press('Move the clock', { minutes: 6 })
  await page.waitForTimeout(1000)
  // The total is expected to grow by 1000 for each pouch: 7 + 10 + 5 and the one in `redraws` make
  // 23, so 23,000 coins. If 10 coins fewer are there, `lost` is 10; if 10 too many, it is -10, and
  // the report takes its absolute value.
  const paid = AMOUNT * (SILENT_POUCHES + POUCHES + SLOW_POUCHES + 1)
  const lost = before + paid - (await allCoins(measured, people))
  sendHome()
  const [second = 0, tenth = 0] = heaps
  report([
    {
      'Coins lost or doubled': [Math.abs(lost), 0],
      'Late frames while a pouch is emptied, in %': [lateShare(frames), 2],
      'Late frames on a quarter of the processor in a silent room, in %': [lateShare(silentFrames)],
      'Late frames on a quarter of the processor, in %': [lateShare(slowFrames), 10],
      'Redraws of seats, header and chat by grabs': [drawn, 0],
      'From the answer to the painted result in a silent room, in ms': [median(silent)],
      'From the answer to the painted result among others, in ms': [median(busy), median(silent) + 2 * FRAME_MS],
      'Memory after the tenth pouch compared to the second': [tenth / second, 1.1],
    },
  ])
})
