import type { Locator, Page } from 'playwright-core'

/** By its name alone, whatever a button says after it: how many are in a room, what a gift costs. */
export const called = (name: string) => new RegExp(`^${name.replace(/[^\p{L}\d\s]/gu, '\\$&')}(,|$)`)

/** For a click that ran out of time: it may have pressed all the same, and the page was only slow to say so. */
function hasPressed(error: Error): void {
  if (!/performing click action(?!.*retrying click action)/s.test(error.message)) throw error
}

/**
 * The uppermost button of this name: notices and sheets lie above the page.
 * The notice itself is the place when what opened it is called the same: it may not be drawn yet.
 */
export async function press(place: Page | Locator, name: string | RegExp) {
  const button = place.getByRole('button', { name: typeof name === 'string' ? called(name) : name }).last()
  // Playwright holds on to the button it has found, although something may have covered it since.
  const again = () => button.click().catch(hasPressed)
  await button.click({ timeout: 5000 }).catch(hasPressed).catch(again)
}

/** As quick as a finger on a slow page too: the second tap doesn't wait for what the first one does. */
export async function doubleTap(button: Locator) {
  await button.hover()
  const { mouse } = button.page()
  await Promise.all([mouse.down(), mouse.up(), mouse.down({ clickCount: 2 }), mouse.up({ clickCount: 2 })])
}

/**
 * Taps a button, and says whether a slow second tap would press what comes next. Timed by the page: on a slow machine
 * it would come later.
 */
export const pressesNext = (button: Locator, next: string) =>
  button.evaluate(
    (element, selector) =>
      new Promise<boolean>((tell) => {
        const observer = new MutationObserver(() => {
          const found = document.querySelector(selector)
          if (!found) return
          observer.disconnect()
          setTimeout(() => {
            const { left, top, width, height } = found.getBoundingClientRect()
            tell(found.contains(document.elementFromPoint(left + width / 2, top + height / 2)))
          }, 500)
        })
        observer.observe(document.body, { childList: true, subtree: true })
        ;(element as HTMLElement).click()
      }),
    next,
  )

/** Whatever was lost, and with whatever code for support. */
export const noAnswer = /^No answer came\. It may be done all the same/

/** Reads a notice and closes it. */
export async function readNotice(page: Page, text: string | RegExp) {
  await page.getByText(text, { exact: true }).waitFor()
  await press(page, 'OK')
}

export async function openChat(page: Page, name: string | RegExp) {
  await page.getByRole('tab', { name: 'Chat' }).click()
  await page.getByRole('button', { name }).first().click()
}

export async function createRoom(page: Page, name: string) {
  await press(page, 'Create Room')
  await page.getByPlaceholder('Enter your room name').fill(name)
  await press(page, 'Create Room')
  await page.getByRole('button', { name: 'exit' }).waitFor()
}

/** One of those that somebody has just created. */
export async function enterRoom(page: Page, name: string) {
  await page.getByRole('tab', { name: 'Global' }).click()
  await press(page, name)
}
