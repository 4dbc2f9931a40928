/*
 * Times how fast the member list of a family fills the screen, with few members and with many,
 * then checks its chat under a steady stream of messages. The few come first, since their median
 * sets the limit for the many. The chat part types and cuts the line while messages arrive, then
 * reads back to compare their order.
 */
import { buildWeb } from '../buildWeb'
import { type Figures, report } from './figures'
import { type Measured, measure, median } from './measure'
import { signInAyse } from './signInAyse'
import { cutLine, readUp, typeOn } from './thread'

const FEW = 12
const MANY = 500
const LOOKS = 11
const SETTLE_MS = 1000

const PER_SECOND = 20
const SECONDS = 30
const CUTS = 3

/** Runs in the page: from a tap on "Members" to the frame in which they fill it. */
async function fromTapToRows() {
  const tab = [...document.querySelectorAll<HTMLElement>('[role=tab]')].find((each) => each.textContent === 'Members')
  // People see whole frames: a tap in the middle of one would count as faster.
  const start = await new Promise(requestAnimationFrame)
  tab?.click()
  let lowest = 0
  // Rows are known by the ID at their end. On a screen 844 high, the lowest must reach about 717
  // px; with no rows yet, the 0 keeps the loop going.
  while (lowest < 0.85 * innerHeight) {
    await new Promise(requestAnimationFrame)
    const rows = [...document.querySelectorAll('[role=button]')].filter((row) => /ID: \d+$/.test(row.textContent ?? ''))
    lowest = Math.max(0, ...rows.map((row) => row.getBoundingClientRect().bottom))
  }
  return (await new Promise<number>(requestAnimationFrame)) - start
}

async function openMembers({ control, page }: Measured, count: number): Promise<number> {
  await control.press('Number of members', { family: 'Gece Kuşları', count })
  await page.getByRole('button', { name: 'Family', exact: true }).tap()
  // Shows that the new number has reached the page, so no look is timed with the members of
  // before.
  await page.getByText(`${count}/50`, { exact: true }).waitFor()
  const times: number[] = []
  for (let look = 0; look < LOOKS; look++) {
    // Leaves the members first, so that each look times a fresh change of tab.
    await page.getByRole('tab', { name: 'Rooms' }).tap()
    await page.waitForTimeout(SETTLE_MS)
    times.push(await page.evaluate(fromTapToRows))
  }
  await page.goBack()
  return median(times)
}

async function members(measured: Measured): Promise<Figures> {
  const few = await openMembers(measured, FEW)
  return {
    [`From the tap on "Members" to ${FEW} of them, in ms`]: [few],
    [`From the tap on "Members" to ${MANY} of them, in ms`]: [await openMembers(measured, MANY), 1.5 * few],
  }
}

/** Can writes without a pause, while the user types and the line comes and goes. */
async function chat({ control, page }: Measured): Promise<Figures> {
  const count = PER_SECOND * SECONDS
  await page.getByRole('tab', { name: 'Chat' }).tap()
  await page.getByRole('button', { name: /^Family Chat/ }).tap()
  const thread = page.getByRole('log')
  await thread.waitFor()
  await control.press('Messages in the family chat', { person: 'ayse', from: 'can', count, perSecond: PER_SECOND })
  const [letters] = await Promise.all([typeOn(page, SECONDS), cutLine(control, SECONDS, CUTS)])
  await thread.getByText(`${count}`, { exact: true }).waitFor()
  await page.waitForTimeout(SETTLE_MS)

  const { passed } = await thread.evaluate(readUp, count)
  // The first of them has the name and the time above it.
  const numbers = passed.map((text) => Number(/(?:\d\d:\d\d)?(\d+)$/.exec(text)?.[1]))
  // Of 600 messages, place 0 must hold 600 and place 599 must hold 1. From "12:05600" the pattern
  // takes 600, not 5600. A text without a number at its end gives NaN, which equals nothing and
  // counts as out of place.
  const inPlace = numbers.filter((number, place) => number === count - place).length
  return { ...letters, [`Of ${count} messages, lost, doubled or out of order`]: [count - inPlace, 0] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await page.reload()
  report([{ ...(await members(measured)), ...(await chat(measured)) }])
})
