import type { Page, Request } from 'playwright-core'

const QUIET_MS = 2500
const SETTLE_MS = 2000

/** Follows the calls to `path` from now on: how many there were, how many at the same time, and which are on their way. */
export function watchCalls(page: Page, path: string) {
  const seen = { count: 0, atOnce: 0, open: new Set<Request>() }
  page.on('request', (request) => {
    if (!request.url().includes(path)) return
    seen.count++
    seen.open.add(request)
    seen.atOnce = Math.max(seen.atOnce, seen.open.size)
  })
  page.on('requestfinished', (request) => seen.open.delete(request))
  page.on('requestfailed', (request) => seen.open.delete(request))
  return seen
}

/** Scrolls the list in the middle of the page until it asks `path` for no more, and back to its top. */
export async function loadAll(page: Page, path: string): Promise<void> {
  const { open } = watchCalls(page, path)
  await page.mouse.move(200, 600)
  for (let latest = Date.now(); Date.now() - latest < QUIET_MS; ) {
    await page.mouse.wheel(0, 20_000)
    await page.waitForTimeout(50)
    if (open.size > 0) latest = Date.now()
  }
  await page.mouse.wheel(0, -1_000_000)
  await page.waitForTimeout(SETTLE_MS)
}
