import { expect, test } from 'vitest'
import { walk } from './walk'

test('whoever reads up in a long conversation keeps their place until they write', () =>
  walk([], async ({ open }) => {
    const page = await open('?gallery=messages')
    const thread = page.getByRole('log').last()
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
    const placeOf = async (text: string) => {
      const [message, frame] = await Promise.all([
        page.getByText(text, { exact: true }).boundingBox(),
        thread.boundingBox(),
      ])
      return Math.round((message?.y ?? Number.NaN) - (frame?.y ?? 0))
    }
    await thread.getByText('Message 1999', { exact: true }).waitFor()
    expect(await thread.getByText('Message 1900', { exact: true }).count()).toBe(0)

    // More than the newest ones are on this phone, and come before anybody gets to them.
    const read = thread.getByText('Message 1800', { exact: true })
    await expect
      .poll(async () => {
        await thread.evaluate((box) => box.scrollBy(0, -400))
        return read.count()
      })
      .toBe(1)
    await read.scrollIntoViewIfNeeded()
    // Older ones may still come in above it.
    let place = Number.NaN
    const stands = async () => {
      const before = place
      place = await placeOf('Message 1800')
      return place === before
    }
    await expect.poll(stands, { interval: 300 }).toBe(true)

    await press('Theirs')
    await thread.getByText('New 2000', { exact: true }).waitFor({ state: 'attached' })
    await expect.poll(() => placeOf('Message 1800')).toBe(place)

    await press('Mine')
    await expect.poll(() => thread.evaluate((box) => box.scrollTop)).toBe(0)
    await read.waitFor({ state: 'detached' })
  }))
