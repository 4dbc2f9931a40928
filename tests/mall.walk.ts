import { expect, test } from 'vitest'
import { giveTones } from '../scripts/tones'
import { createRoom, enterRoom, noAnswer, press, readNotice, tapSoon } from './steps'
import { walk } from './walk'

test('a frame is bought once although its answer got lost, and the room sees it as soon as it is put on', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await giveTones(can)
    await createRoom(ayse, 'Bahçe')
    await enterRoom(can, 'Bahçe')
    await press(can, 'Seat 3')
    const seat = ayse.getByRole('button', { name: /^Seat 3, Can/ })
    await seat.waitFor()

    await press(can, 'exit')
    await can.getByText('Minimize', { exact: true }).click()
    await can.getByRole('tab', { name: 'Profile' }).click()
    await press(can, 'Mall')
    await can.getByRole('tab', { name: 'Frames' }).click()
    const comet = can.getByRole('group', { name: 'Comet' })
    await control.press('Carry out, but lose the answer', { call: 'POST /mall/store/buy', answer: 'broken' })
    await comet.getByRole('button', { name: 'Buy' }).click()
    await press(can.getByRole('dialog', { name: 'Confirm Buy' }), 'Buy')
    await readNotice(can, noAnswer)

    await comet.getByRole('button', { name: 'Apply' }).click()
    await can.getByText('Equipped').waitFor()
    await can.getByText('400', { exact: true }).last().waitFor()
    await expect.poll(() => seat.locator('img[src*="comet"]').count()).toBe(1)

    // Whoever was given VIP wears it, before anybody pays for it again.
    await press(can, 'OK')
    await control.press('Give or take', { person: 'can', coins: 30_000 })
    await can.evaluate("go('VipCenter')")
    const secondTap = tapSoon(can, '[aria-label="Send VIP 1"] [role=button]:not([aria-label])')
    await press(can, 'Send')
    expect(await secondTap).toBe(false)
    await control.press('Carry out, but lose the answer', { call: 'POST /vip/gift', answer: 'broken' })
    await press(can, /Last seen/)
    await readNotice(can, noAnswer)
    await can.getByRole('button', { name: /VIP1.*Last seen/ }).waitFor()
  }))
