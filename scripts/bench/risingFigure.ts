import type { Locator, Page } from 'playwright-core'
import { watchCalls } from './calls'
import { type Figures, frameFigures } from './figures'

/** The number above its label. */
export const figureCalled = (page: Page, label: string): Locator =>
  page
    .getByText(label, { exact: true })
    .locator('..')
    .getByText(/^[\d.]+K?$/)

/** Runs in the page: frames until its element reads `last`, and when that was. */
export async function framesUntil(element: Element, { last, patienceMs }: { last: string; patienceMs: number }) {
  const frames: number[] = []
  const start = await new Promise<number>(requestAnimationFrame)
  let before = start
  while (element.textContent !== last) {
    const now = await new Promise<number>(requestAnimationFrame)
    frames.push(now - before)
    before = now
    if (now - start > patienceMs) throw new Error(`It still reads ${element.textContent}.`)
  }
  return { frames, at: Date.now() }
}

type Rise = {
  /** What happens so often. */
  what: string
  begin: () => Promise<void>
  seconds: number
  figure: Locator
  last: string
  /** The call that the page learns the figure from. */
  path: string
  /** Of all frames, in ms. */
  longest?: number
}

/** A dashboard on show, while one of its figures rises all the time. */
export async function risingFigure(page: Page, { what, begin, seconds, figure, last, path, longest }: Rise) {
  const loads = watchCalls(page, path)
  const seen = figure.evaluate(framesUntil, { last, patienceMs: 2 * seconds * 1000 })
  const begun = Date.now()
  await begin()
  const { frames, at } = await seen
  return {
    ...frameFigures(frames, what, longest),
    'Loads of the dashboard meanwhile': [loads.count, 12],
    'Of them at the same time': [loads.atOnce, 1],
    'From the last change to its number, in ms': [at - begun - seconds * 1000, 3000],
  } satisfies Figures
}
