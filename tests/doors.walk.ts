import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { called } from './steps'
import { walk } from './walk'

/** Nothing covers or clips its middle. */
const isSeen = (locator: Locator) =>
  locator.evaluate((element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
  })

test('every room has a way out from the start, and in a low window thirty seats leave chat and buttons in view', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const press = (name: string) => ayse.getByRole('button', { name: called(name) }).click()
    await ayse.getByRole('tab', { name: 'Turkey' }).click()
    await control.press('Late joins', { room: 'Gece Sohbeti', seconds: 30 })
    await press('Gece Sohbeti')
    await ayse.getByText('Loading room...').waitFor()
    await press('Leave')

    await ayse.setViewportSize({ width: 360, height: 560 })
    await press('Otuz')
    await ayse.getByRole('toolbar').waitFor()
    // Two lines high, and the last that comes by itself.
    await ayse.getByText('No pornography').waitFor()
    const guests = { deniz: 'Deniz', kerem: 'Kerem', selin: 'Selin' }
    for (const person of Object.keys(guests)) await control.press('In a room', { person, room: 'Otuz', way: 'enter' })
    const needed = [
      ...Object.values(guests).map((name) => ayse.getByText(`${name} joined the room`)),
      ayse.getByRole('button', { name: 'chat', exact: true }),
    ]
    for (const part of needed) await expect.poll(() => isSeen(part)).toBe(true)
    await press('Seat 30')
    await ayse.getByRole('button', { name: 'Seat 30, Ayşe' }).waitFor()
  }))
