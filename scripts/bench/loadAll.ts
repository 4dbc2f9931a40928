import type { Page } from 'playwright-core'

const QUIET_MS = 2500
const SETTLE_MS = 2000

/** Scrolls the list in the middle of the page until no answer to `path` brings more of it, and back to its top. */
export async function loadAll(page: Page, path: RegExp): Promise<void> {
  let latest = Date.now()
  page.on('response', (response) => {
    if (path.test(response.url())) latest = Date.now()
  })
  await page.mouse.move(200, 600)
  while (Date.now() - latest < QUIET_MS) {
    await page.mouse.wheel(0, 20_000)
    await page.waitForTimeout(50)
  }
  await page.mouse.wheel(0, -1_000_000)
  await page.waitForTimeout(SETTLE_MS)
}
