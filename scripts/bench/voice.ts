import { chromium, type Page } from 'playwright-core'
import { startServer } from '../../server/startServer'
import { findBrowser } from '../browser.mjs'
import { buildWeb } from '../buildWeb'
import { giveTones } from '../tones'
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
  await page.getByRole('button', { name: ROOM, exact: true }).click()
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
    const bars = document.querySelector(`${seat} img[src*="sound-bars"]`)
    if (!mark && bars) mark = performance.now() - start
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
  await page.getByRole('button', { name: 'microphone', exact: true }).waitFor()
}
const percent = (share: number) => `${(100 * share).toFixed(0)} %`

try {
  const pages: Page[] = []
  const times: { sound: number; mark: number }[] = []
  for (const [place, name] of people.entries()) {
    const page = await enter(name)
    const [first] = pages
    const timed = first?.evaluate(waitForVoice, `[aria-label^="Seat ${FIRST_SEAT + place},"]`)
    await sit(page, FIRST_SEAT + place)
    if (timed) times.push(await timed)
    else await page.waitForTimeout(1500)
    pages.push(page)
    if (pages.length === 2) console.log(`Server with 2 people: ${percent(await serverShare())} of one core`)
  }
  const [sound, mark] = [median(times.map((time) => time.sound)), median(times.map((time) => time.mark))]
  console.log(`From the seat to the first sound: ${Math.round(sound)} ms, to the speaking mark: ${Math.round(mark)} ms`)
  console.log(`Server with 10 people, all microphones open: ${percent(await serverShare())} of one core`)

  const voices = (await Promise.all(pages.map((page) => page.evaluate(() => window.heardVoices())))).flat()
  const lost = voices.reduce((sum, { packetsLost }) => sum + packetsLost, 0)
  const wanted = people.length * (people.length - 1)
  console.log(`Voices heard: ${voices.length} of ${wanted}; packets lost: ${lost}`)
  if (voices.length !== wanted || lost > 0) process.exitCode = 1
} finally {
  await browser.close()
  await server.stop()
}
