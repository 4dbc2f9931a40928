import type { Page } from 'playwright-core'

/** As a text: the compiler marks functions by a helper that the page lacks. */
const countPlayers = `
  window.mostPlayers = 0
  new MutationObserver(() => {
    window.mostPlayers = Math.max(window.mostPlayers, document.querySelectorAll('video').length)
  }).observe(document.body, { childList: true, subtree: true })`

/** Watches a page from now on. What it gives tells the most players there were at once. */
export async function watchPlayers(page: Page): Promise<() => Promise<number>> {
  await page.evaluate(countPlayers)
  return () => page.evaluate<number>('window.mostPlayers')
}
