import type { Page } from 'playwright-core'

const SETTLE_MS = 2000

/** Scrolls the list in the middle of the page until no answer to `path` brings more of it, and back to its top. */
export async function loadAll(page: Page, path: RegExp): Promise<void> {
  await page.mouse.move(200, 600)
  for (let quiet = 0; quiet < 5; quiet++) {
    const answer = page.waitForResponse(path, { timeout: 500 }).catch(() => null)
    await page.mouse.wheel(0, 20_000)
    if (await answer) quiet = 0
  }
  await page.mouse.wheel(0, -1_000_000)
  await page.waitForTimeout(SETTLE_MS)
}
