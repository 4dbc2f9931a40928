import { type BrowserContext, chromium, type Page } from 'playwright-core'
import { startServer } from '../../server/startServer'
import { findBrowser } from '../browser.mjs'
import { buildWeb } from '../buildWeb'
import { giveTones } from '../tones'
import { median } from './measure'

const ROOM = 'Otuz'
const people = ['ayse', 'can', 'elif', 'mert', 'emre', 'zeynep', 'deniz', 'burak', 'selin', 'kerem']
/** Half of the seats are taken by simulated people. */
const FIRST_SEAT = 16
const CPU_MS = 5000

const server = await startServer({ port: 0, web: buildWeb() })
const args = ['--allow-loopback-in-peer-connection', '--autoplay-policy=no-user-gesture-required']
const browser = await chromium.launch({ executablePath: findBrowser(), args })

async function enter(context: BrowserContext, name: string): Promise<Page> {
  const page = await context.newPage()
  await page.goto(`${server.address}?as=${name}`)
  await page.getByRole('tab', { name: 'Profile' }).waitFor()
  await giveTones(page)
  await page.getByRole('tab', { name: 'Turkey' }).click()
  await page.getByRole('button', { name: ROOM, exact: true }).click()
  await page.getByText('AUDIO ON').waitFor()
  return page
}

/** Runs in a page: counts from the news that somebody has sat down. */
async function waitForVoice(seat: number) {
  const energy = async () => {
    const reports = await Promise.all(window.voiceLinks.map((link) => link.getStats()))
    const incoming = reports.flatMap((report) => [...report.values()]).filter(({ type }) => type === 'inbound-rtp')
    return incoming.reduce((sum, { totalAudioEnergy = 0 }) => sum + totalAudioEnergy, 0)
  }
  const isTaken = () => document.querySelector(`[aria-label^="Seat ${seat},"]`) !== null
  const isSpeaking = () => document.querySelector(`[aria-label^="Seat ${seat},"] [data-testid="speaking"]`) !== null
  const before = await energy()
  while (!isTaken()) await new Promise(requestAnimationFrame)
  const start = performance.now()
  let sound = 0
  let mark = 0
  while ((!sound || !mark) && performance.now() - start < 10_000) {
    if (!sound && (await energy()) > before) sound = performance.now() - start
    if (!mark && isSpeaking()) mark = performance.now() - start
    await new Promise((resolve) => setTimeout(resolve, 5))
  }
  return { sound, mark }
}

/** Share of one core that the server needs while everybody talks. */
async function serverShare(): Promise<number> {
  const before = process.cpuUsage()
  await new Promise((resolve) => setTimeout(resolve, CPU_MS))
  const { user, system } = process.cpuUsage(before)
  return (user + system) / 1000 / CPU_MS
}

/** Runs in a page: what arrives, voice by voice. */
async function streams() {
  const reports = await Promise.all(window.voiceLinks.map((link) => link.getStats()))
  const incoming = reports.flatMap((report) => [...report.values()]).filter(({ type }) => type === 'inbound-rtp')
  return {
    heard: incoming.filter(({ totalAudioEnergy = 0 }) => totalAudioEnergy > 0).length,
    lost: incoming.reduce((sum, { packetsLost = 0 }) => sum + packetsLost, 0),
  }
}

const sit = (page: Page, seat: number) => page.getByRole('button', { name: `Seat ${seat}`, exact: true }).click()
const percent = (share: number) => `${(100 * share).toFixed(0)} %`

try {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, permissions: ['microphone'] })
  const pages: Page[] = []
  const times: { sound: number; mark: number }[] = []
  for (const [place, name] of people.entries()) {
    const page = await enter(context, name)
    const [first] = pages
    const timed = first?.evaluate(waitForVoice, FIRST_SEAT + place)
    await sit(page, FIRST_SEAT + place)
    if (timed) times.push(await timed)
    else await page.waitForTimeout(1500)
    pages.push(page)
    if (pages.length === 2) console.log(`Server with 2 people: ${percent(await serverShare())} of one core`)
  }
  const [sound, mark] = [median(times.map((time) => time.sound)), median(times.map((time) => time.mark))]
  console.log(`From the seat to the first sound: ${Math.round(sound)} ms, to the speaking mark: ${Math.round(mark)} ms`)
  console.log(`Server with 10 people, all microphones open: ${percent(await serverShare())} of one core`)

  const all = await Promise.all(pages.map((page) => page.evaluate(streams)))
  const heard = all.reduce((sum, page) => sum + page.heard, 0)
  const lost = all.reduce((sum, page) => sum + page.lost, 0)
  const wanted = people.length * (people.length - 1)
  console.log(`Voices heard: ${heard} of ${wanted}; packets lost: ${lost}`)
  if (heard !== wanted || lost > 0) process.exitCode = 1
} finally {
  await browser.close()
  await server.stop()
}
