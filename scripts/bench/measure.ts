import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { type CDPSession, chromium, type Page } from 'playwright-core'
import { type RunningServer, startServer } from '../../server/startServer'
import { findBrowser } from '../browser.mjs'

const FRAME_MS = 1000 / 60

export type Measured = {
  page: Page
  control: RunningServer['control']
  /** The browser's own view of the page, for what the figures below don't tell. */
  inspect: CDPSession
  /** Frames drawn during `ms`, and those that should have been. */
  frames(ms: number): Promise<{ drawn: number; dropped: number }>
  /** Share of `ms` in which the page's thread had work. */
  busy(ms: number): Promise<number>
  /** Bytes that the page still needs. */
  heap(): Promise<number>
}

/** Opens a built page in headless Chromium with a fresh server behind it, and closes both at the end. */
export async function measure(web: string, query: string, run: (measured: Measured) => Promise<void>): Promise<void> {
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const server = await startServer({ port: 0, web })
  try {
    const page = await browser.newPage({ viewport: { width: 360, height: 800 }, hasTouch: true })
    const inspect = await page.context().newCDPSession(page)
    await inspect.send('Performance.enable')
    await page.goto(server.address + query)
    await run({
      page,
      control: server.control,
      inspect,
      frames: (ms) => page.evaluate(countFrames, { ms, frameMs: FRAME_MS }),
      busy: (ms) => busy(page, inspect, ms),
      heap: () => heap(inspect),
    })
  } finally {
    await browser.close()
    await server.stop()
  }
}

/** Runs in the page. Without named functions inside: the compiler marks those by a helper that the page lacks. */
async function countFrames({ ms, frameMs }: { ms: number; frameMs: number }) {
  const start = performance.now()
  let now = start
  let drawn = 0
  while (now - start < ms) {
    now = await new Promise<number>(requestAnimationFrame)
    drawn++
  }
  return { drawn, dropped: Math.max(0, Math.round((now - start) / frameMs) - drawn) }
}

async function busy(page: Page, inspect: CDPSession, ms: number): Promise<number> {
  const read = async () => {
    const { metrics } = await inspect.send('Performance.getMetrics')
    const value = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
    return { worked: value('TaskDuration'), at: value('Timestamp') }
  }
  const before = await read()
  await page.waitForTimeout(ms)
  const after = await read()
  return (after.worked - before.worked) / (after.at - before.at)
}

async function heap(inspect: CDPSession): Promise<number> {
  // What the first pass frees can let go of more.
  for (let pass = 0; pass < 3; pass++) await inspect.send('HeapProfiler.collectGarbage')
  return (await inspect.send('Runtime.getHeapUsage')).usedSize
}

export const countAnimations = (page: Page): Promise<number> =>
  page.evaluate(() => document.getAnimations().filter(({ playState }) => playState === 'running').length)

/** The scripts a page needs before its first drawing. */
export function firstScripts(web: string): string[] {
  const page = readFileSync(join(web, 'index.html'), 'utf8')
  return [...page.matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, path = '']) => readFileSync(join(web, path), 'utf8'))
}

export const compressedBytes = (text: string): number => gzipSync(text).length

export const firstBundleBytes = (web: string): number =>
  firstScripts(web).reduce((sum, script) => sum + compressedBytes(script), 0)

/** Milliseconds from opening the page to its first text or picture. */
export const firstDrawing = (page: Page): Promise<number> =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const observer = new PerformanceObserver((list) => {
          const first = list.getEntriesByName('first-contentful-paint')[0]
          if (first) resolve(first.startTime)
        })
        observer.observe({ type: 'paint', buffered: true })
      }),
  )

export const median = (values: number[]): number => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0

/**
 * Runs in the page: moves its topmost long list up and down and gives the length of each frame.
 * Longer ones only as far as a quick finger gets. `lowest` is for lists that don't fill a page.
 */
export async function scrollUpAndDown(time: number | { ms: number; lowest: number }): Promise<number[]> {
  const { ms, lowest } = typeof time === 'number' ? { ms: time, lowest: 400 } : time
  const lists = [...document.querySelectorAll('div')].filter(
    ({ scrollHeight, clientHeight }) => clientHeight > lowest && scrollHeight > clientHeight + 400,
  )
  const list = lists.at(-1) as HTMLElement
  const way = Math.min(list.scrollHeight - list.clientHeight, 6000)
  const start = performance.now()
  const frames: number[] = []
  let last = await new Promise<number>(requestAnimationFrame)
  while (last - start < ms) {
    // Down in two and a half seconds, and up again.
    list.scrollTop = (way * (1 - Math.cos(((last - start) / 2500) * Math.PI))) / 2
    const now = await new Promise<number>(requestAnimationFrame)
    frames.push(now - last)
    last = now
  }
  return frames
}
