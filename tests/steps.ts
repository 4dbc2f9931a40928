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
 * Taps what matches soon after it has come. After half a second it is whoever still means what stood there, and later than
 * the second half of a double tap. Says whether the tap has met it. By the page's own clock, which a slow machine slows down, too.
 */
export const tapSoon = (page: Page, selector: string, ms = 500) =>
  page.evaluate(
    ([wanted, pause]) =>
      new Promise<boolean>((tell) => {
        const tap = (element: Element) => {
          const { left, top, width, height } = element.getBoundingClientRect()
          const hit = document.elementFromPoint(left + width / 2, top + height / 2)
          for (const type of ['mousedown', 'mouseup', 'click']) {
            hit?.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, detail: 1 }))
          }
          tell(element.contains(hit))
        }
        const observer = new MutationObserver(() => {
          const element = document.querySelector(wanted)
          if (!element) return
          observer.disconnect()
          setTimeout(tap, pause, element)
        })
        observer.observe(document.body, { childList: true, subtree: true })
      }),
    [selector, ms] as const,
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
