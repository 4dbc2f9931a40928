import { chromium, type Page } from 'playwright-core'
import { startServer } from '../../server/startServer'
import { findBrowser } from '../browser.mjs'
import { buildWeb } from '../buildWeb'
import { giveTones } from '../tones'
import { report } from './figures'
import { median } from './measure'

const ROOM = 'Otuz'
/** None of the staff, who get a menu when they press a seat. The first one's wave would hide the speaking mark. */
const people = ['arda', 'ayse', 'can', 'zeynep', 'deniz', 'burak', 'selin', 'kerem', 'nehir', 'leyla']
/** Half of the seats are taken by simulated people. */
const FIRST_SEAT = 16
const CPU_MS = 5000

const server = await startServer({ port: 0, web: buildWeb() })
const args = ['--allow-loopback-in-peer-connection', '--autoplay-policy=no-user-gesture-required']
const browser = await chromium.launch({ executablePath: findBrowser(), args })

async function enter(name: string): Promise<Page> {
  // A window for each: tabs behind another one hardly draw.
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, permissions: ['microphone'] })
  await page.goto(`${server.address}?as=${name}`)
  await page.getByRole('tab', { name: 'Profile' }).waitFor()
  await giveTones(page)
  await page.getByRole('tab', { name: 'Turkey' }).click()
  await page.getByRole('button', { name: new RegExp(`^${ROOM},`) }).click()
  await page.getByText('AUDIO ON').waitFor()
  return page
}

/** Runs in a page: milliseconds from the news that somebody has sat down. */
async function waitForVoice(seat: string) {
  const before = (await window.heardVoices()).length
  while (!document.querySelector(seat)) await new Promise(requestAnimationFrame)
  const start = performance.now()
  let sound = 0
  let mark = 0
  while ((!sound || !mark) && performance.now() - start < 10_000) {
    if (!sound && (await window.heardVoices()).length > before) sound = performance.now() - start
    const glow = document.querySelector(`${seat} [data-testid="speaking"]`)
    if (!mark && glow) mark = performance.now() - start
    await new Promise((resolve) => setTimeout(resolve, 5))
  }
  if (!sound || !mark) throw new Error('Somebody sat down and was not heard, or not seen to speak.')
  return { sound, mark }
}

/** Share of one core that the server needs while everybody talks. */
async function serverShare(): Promise<number> {
  const before = process.cpuUsage()
  await new Promise((resolve) => setTimeout(resolve, CPU_MS))
  const { user, system } = process.cpuUsage(before)
  return (user + system) / 1000 / CPU_MS
}

async function sit(page: Page, seat: number) {
  await page.getByRole('button', { name: `Seat ${seat}`, exact: true }).click()
  await page.getByRole('button', { name: /^(Mute|Unmute)$/ }).waitFor()
}

try {
  const pages: Page[] = []
  let shareOfTwo = 0
  const times: { sound: number; mark: number }[] = []
  for (const [place, name] of people.entries()) {
    const page = await enter(name)
    const [first] = pages
    const timed = first?.evaluate(waitForVoice, `[aria-label^="Seat ${FIRST_SEAT + place},"]`)
    await sit(page, FIRST_SEAT + place)
    if (timed) times.push(await timed)
    else await page.waitForTimeout(1500)
    pages.push(page)
    if (pages.length === 2) shareOfTwo = await serverShare()
  }
  const shareOfAll = await serverShare()

  const voices = (await Promise.all(pages.map((page) => page.evaluate(() => window.heardVoices())))).flat()
  const lost = voices.reduce((sum, { packetsLost }) => sum + packetsLost, 0)
  const wanted = people.length * (people.length - 1)
  report([
    {
      'From the seat to the first sound, in ms': [median(times.map(({ sound }) => sound)), 1000],
      'From the seat to the speaking mark, in ms': [median(times.map(({ mark }) => mark)), 1500],
      'Server with 2 people, in % of one core': [100 * shareOfTwo],
      [`Server with ${people.length} people, all microphones open, in % of one core`]: [100 * shareOfAll, 100],
      [`Of ${wanted} voices, not heard`]: [wanted - voices.length, 0],
      'Packets lost': [lost, 0],
    },
  ])
} finally {
  await browser.close()
  await server.stop()
}
