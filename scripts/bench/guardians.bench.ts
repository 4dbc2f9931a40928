/*
 * Measures the guardians page of a profile: scrolling through its long list, scrolling the page of
 * a pair, and the memory after opening and closing it many times. Each part starts from Zeynep's
 * profile and goes back to it, so the next one can follow. Pages below stay in the document, which
 * is why the helpers take the last match.
 */
import type { Page } from 'playwright-core'
import { relateNames } from '../../server/relations/relateNames'
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signInAyse } from './signInAyse'

const SCROLL_MS = 10_000
const PAGES = 50
const FIRST_PAGES = 10
const MB = 1024 * 1024

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click()

/** Runs in the page: to the end of its topmost list, so that more of it loads. */
function scrollToEnd() {
  // Keeps boxes that are tall and have much left to scroll: one 700 high needs more than 1100 of
  // content. The last in the document belongs to the topmost page.
  const lists = [...document.querySelectorAll('div')].filter(
    ({ scrollHeight, clientHeight }) => clientHeight > 400 && scrollHeight > clientHeight + 400,
  )
  const list = lists.at(-1)
  if (list) list.scrollTop = list.scrollHeight
}

/** From Zeynep's profile. */
async function openGuardians(page: Page) {
  await press(page, 'Guardian')
  await page.getByText('Be Their Guardian').waitFor()
}

async function list(page: Page): Promise<Figures> {
  await openGuardians(page)
  // The profile below says "20+" for good.
  const heading = page.getByText('Guardians: ').last()
  // A plus in the heading means that more guardians are still to load, so this goes on until the
  // number is complete.
  while ((await heading.textContent())?.includes('+')) {
    await page.evaluate(scrollToEnd)
    await page.waitForTimeout(100)
  }
  const frames = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  await press(page, 'Back')
  return frameFigures(frames, '400 guardians')
}

/** The first card is the viewer's own. */
async function space({ control, heap, page }: Measured): Promise<Figures> {
  for (const relation of Object.values(relateNames)) {
    await control.press('Value of a guardian', { person: 'ayse', with: 'zeynep', relation, value: 60_000 })
  }
  await openGuardians(page)
  // No digit may stand before the name, which leaves out buttons that begin with a number.
  await press(page, /^\D*Ayşe/)
  await page.getByText(/Intimacy Space/).waitFor()
  // Or the browser puts away the long list of before in the middle of it.
  await heap()
  const frames = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  await press(page, 'Back')
  await page.getByText('Be Their Guardian').waitFor()
  // Two steps back: the first closed the pair, this one closes the guardians.
  await press(page, 'Back')
  return frameFigures(frames, 'A pair with all relations')
}

async function memory({ heap, page }: Measured): Promise<Figures> {
  let first = 0
  for (let opened = 1; opened <= PAGES; opened++) {
    await openGuardians(page)
    await press(page, 'Back')
    // Without this wait, the next round could take the page that is closing for the new one.
    await page.getByText('Be Their Guardian').waitFor({ state: 'detached' })
    // The first 10 rounds fill what is kept anyway, so only growth over the other 40 counts.
    if (opened === FIRST_PAGES) first = await heap()
  }
  return { [`Memory after ${PAGES} pages, in MB above ${FIRST_PAGES} pages`]: [((await heap()) - first) / MB, 5] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await control.press('Many guardians', { person: 'zeynep', count: 400 })
  await signInAyse(page)
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByText('Ayşe', { exact: true }).first().click()
  await page
    .getByRole('button', { name: /Zeynep/ })
    .last()
    .click()
  report([{ ...(await list(page)), ...(await space(measured)), ...(await memory(measured)) }])
})
