import type { Page } from 'playwright-core'
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, median, scrollUpAndDown } from './measure'
import { signIn } from './signInAyse'

const SCROLL_MS = 10_000
const CELEBRATION_MS = 3000
/** With the heat that they begin at. */
const LEVELS = [5000, 50_000, 500_000]
const LOOKS = 9
const PAIRS = 50
const FIRST_PAIRS = 10
const MB = 1024 * 1024
/** On the cards of couples. */
const DAYS = 'together'

/** Runs in the page: taps the button that shows a text, and gives the time until another text is painted. */
async function untilPainted({ button, text }: { button: string; text: string }) {
  const shows = [...document.querySelectorAll<HTMLElement>('[role="button"]')]
  const start = performance.now()
  shows.find(({ textContent }) => textContent?.includes(button))?.click()
  do await new Promise(requestAnimationFrame)
  while (!document.body.textContent?.includes(text))
  return performance.now() - start
}

/** By turns, so that whatever else the machine does meets both. */
async function profiles({ control, page }: Measured): Promise<Figures> {
  const times: Record<number, number[]> = { 3: [], 60: [] }
  for (let look = 0; look < LOOKS; look++) {
    for (const [count, known] of Object.entries(times)) {
      await control.press('Number of relations', { person: 'emre', count: Number(count) })
      known.push(await page.evaluate(untilPainted, { button: 'Emre', text: DAYS }))
      await page.waitForTimeout(500)
      await page.goBack()
      await page.getByText(DAYS).first().waitFor({ state: 'detached' })
    }
  }
  const [few = Number.NaN, many = Number.NaN] = Object.values(times).map(median)
  return {
    'A profile with three relations, in ms': [few],
    'One with 60, compared to that': [many / few, 1.5],
  }
}

/** The first card of the own profile. */
async function openPair(page: Page) {
  await page.getByText(DAYS).first().click()
  await page.getByText('Relationships').last().waitFor()
  await page.getByText('LV1', { exact: true }).waitFor()
}

async function pair({ control, page }: Measured): Promise<Figures> {
  await openPair(page)
  const scrolled = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  const frames: number[] = []
  for (const heat of LEVELS) {
    await control.press('Heat between two people', { person: 'emre', with: 'guest-0', heat })
    // The page hears of it as it hears of an answer.
    await control.press('Notify', { person: 'emre', type: 'couple_accepted', from: 'guest-0' })
    frames.push(...(await page.evaluate(frameLengths, CELEBRATION_MS)))
    await page.getByRole('button', { name: 'Got it' }).click()
    await page.waitForTimeout(1000)
  }
  await page.goBack()
  return { ...frameFigures(scrolled, 'The page of a pair'), ...frameFigures(frames, 'The celebration') }
}

/** Runs in the page. */
async function frameLengths(ms: number) {
  const start = performance.now()
  const frames: number[] = []
  let last = start
  while (last - start < ms) {
    const now = await new Promise<number>(requestAnimationFrame)
    frames.push(now - last)
    last = now
  }
  return frames
}

async function memory({ control, heap, page }: Measured): Promise<Figures> {
  let first = 0
  // Of the sample relations, each third is no couple.
  await control.press('Number of relations', { person: 'emre', count: 1.5 * PAIRS })
  for (let opened = 1; opened <= PAIRS; opened++) {
    // The closest stands first. The profile learns it while their page covers it.
    const next = `guest-${Math.floor(1.5 * (opened - 1))}`
    await control.press('Heat between two people', { person: 'emre', with: next, heat: 500_000 + opened })
    await openPair(page)
    await page.goBack()
    await page.getByText('LV1', { exact: true }).waitFor({ state: 'detached' })
    if (opened === FIRST_PAIRS) first = await heap()
  }
  return { [`Memory after ${PAIRS} pairs, in MB above ${FIRST_PAIRS} pairs`]: [((await heap()) - first) / MB, 5] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signIn(page, 'emre')
  await page.evaluate(() => localStorage.setItem('cpCenter.guideSeen', '1'))
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByText('Emre', { exact: true }).first().waitFor()
  const looks = await profiles(measured)

  await control.press('Number of relations', { person: 'emre', count: 1 })
  await page.getByText('Emre', { exact: true }).first().click()
  report([{ ...looks, ...(await pair(measured)), ...(await memory(measured)) }])
})
