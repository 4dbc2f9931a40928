import type { Page } from 'playwright-core'

/** The uppermost button of this name: notices and sheets lie above the page. */
export const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click()

/** Reads a notice and closes it. */
export async function readNotice(page: Page, text: string) {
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
