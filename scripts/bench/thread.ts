import { setTimeout as wait } from 'node:timers/promises'
import type { Page } from 'playwright-core'
import type { Figures } from './figures'
import type { Measured } from './measure'

const CUT_SECONDS = 3
const LETTER_MS = 125

declare global {
  interface Window {
    /** From a pressed key to its letter on the screen, in ms. Browsers leave out what took less than 16. */
    letterTimes: number[]
  }
}

/** Runs in the page: moves a conversation as a quick finger does, until so many messages have passed the middle. */
export async function readUp(box: Element, messages: number) {
  const { top, height } = box.getBoundingClientRect()
  const passed: string[] = []
  const frames: number[] = []
  let jump = 0
  let eye = box.firstElementChild?.lastElementChild as Element
  let last = await new Promise<number>(requestAnimationFrame)
  while (passed.length < messages) {
    while (eye.previousElementSibling && eye.getBoundingClientRect().top > top + height / 2) {
      // Between the messages stand times, which nobody can hold.
      if (eye.querySelector('[tabindex]')) passed.push(eye.textContent ?? '')
      eye = eye.previousElementSibling
    }
    box.scrollTop -= 2.4 * (frames.at(-1) ?? 0)
    const place = eye.getBoundingClientRect().top
    const now = await new Promise<number>(requestAnimationFrame)
    jump = Math.max(jump, Math.abs(eye.getBoundingClientRect().top - place))
    frames.push(now - last)
    last = now
    if (frames.length > 20 * messages) throw new Error(`After ${passed.length} messages no more came.`)
  }
  return { passed, frames, jump }
}

/** Types a message that long, and gives how soon its letters are there. */
export async function typeOn(page: Page, seconds: number): Promise<Figures> {
  await page.evaluate(() => {
    window.letterTimes = []
    new PerformanceObserver((list) => {
      for (const { name, duration } of list.getEntries()) if (name === 'keypress') window.letterTimes.push(duration)
    }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit)
  })
  const field = page.getByRole('textbox')
  const text = 'merhaba '.repeat((seconds * 1000) / LETTER_MS / 8)
  await field.tap()
  await page.keyboard.type(text, { delay: LETTER_MS })
  if ((await field.inputValue()) !== text) throw new Error('Some of the typed letters are missing.')
  const slow = await page.evaluate(() => window.letterTimes)
  const letters = [...slow, ...Array<number>(text.length - slow.length).fill(0)].toSorted((a, b) => a - b)
  return {
    'From a key to its letter, 95 of 100, in ms': [letters[Math.ceil(0.95 * letters.length) - 1] ?? Number.NaN, 50],
  }
}

/** Ayse's, at even distances. */
export async function cutLine(control: Measured['control'], seconds: number, cuts: number) {
  for (let cut = 0; cut < cuts; cut++) {
    await wait((seconds * 1000) / cuts / 2)
    await control.press('Line gone', { person: 'ayse', seconds: CUT_SECONDS })
    await wait((seconds * 1000) / cuts / 2)
  }
}
