import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { noAnswer, press, readNotice, tapSoon } from './steps'
import { walk } from './walk'

const send = 'POST /mall/gifts/send'
const seeCoins = (page: Page, coins: number) => page.getByRole('button', { name: `${coins}, Recharge` }).waitFor()

async function enter(page: Page) {
  await page.getByRole('tab', { name: 'Turkey' }).click()
  await press(page, 'On İki')
  await page.getByText(/Violations may lead/).waitFor()
}

test('both see a gift, and a combo and a lost answer are paid once', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await Promise.all([enter(ayse), enter(can)])
    await press(ayse, 'Seat 8')
    await can.getByRole('button', { name: /^Seat 8, Ayşe/ }).waitFor()

    await press(can, 'gift')
    await can.getByRole('tab', { name: 'Hot' }).click()
    await press(can, 'Rose, 10 coins')
    await press(can, 'x1')
    await press(can, '7')
    await press(can, 'Send')
    await can.getByText('Please tap on a member to send the gift to.').waitFor()
    await press(can, 'OK')
    await press(can, 'Zeynep')
    await press(can, 'Ayşe')
    await can.getByRole('button', { name: 'Send (2), 140 coins' }).waitFor()
    await press(can, 'Zeynep')
    const shown = [ayse, can].map((page) => page.getByText('→ Ayşe').first().waitFor())
    const secondSend = tapSoon(can, '[aria-label^="Send again"]')
    await press(can, 'Send')
    await secondSend
    expect(await can.getByText('x2', { exact: true }).count()).toBe(0)

    // By key: a click waits until the button stands still, and a combo doesn't wait. A browser too slow for it sends anew.
    // It has the focus as soon as it counts.
    const again = can.locator('[aria-label^="Send again"]:focus')
    const sendAgain = () => again.press('Enter', { timeout: 7000 }).catch(() => press(can, 'Send'))
    for (let taps = 0; taps < 3; taps++) await sendAgain()
    // What was carried out is neither paid again nor called failed.
    await control.press('Carry out, but lose the answer', { call: send, answer: 'broken' })
    await sendAgain()
    await Promise.all(shown)
    await seeCoins(can, 650)
    await press(can, 'Send')
    await seeCoins(can, 580)

    // Whom the next one is for is seen at once, also at the end of a long row.
    await can.keyboard.press('Escape')
    // The gifts have launched the room's rocket.
    await press(can, 'Close')
    const secondGift = tapSoon(can, '[aria-label^="Send, 70"]')
    await press(can, 'gift')
    expect(await secondGift).toBe(false)
    await can.getByText('For Ayşe').waitFor()
    const face = can.getByRole('button', { name: 'Ayşe', exact: true }).last()
    await expect.poll(async () => (await face.boundingBox())?.x).toBeLessThan(300)

    // The film of an own gift plays above the panel, where people go on.
    await control.press('Give or take', { person: 'can', coins: 21_000 })
    await press(can, /^Galaxy/)
    await press(can, 'Send')
    await can.locator('xpath=//*[contains(@aria-label, "Recharge")]/following::iframe').waitFor()
    await press(can, /^Crown/)
  }))

test('he gives VIP to a friend, and after a lost answer his coins are true', () =>
  walk(['can'], async ({ can, control }) => {
    await can.getByRole('tab', { name: 'Profile' }).waitFor()
    await control.press('Give or take', { person: 'can', coins: 30_000 })
    await can.evaluate("go('VipCenter')")
    await control.press('Carry out, but lose the answer', { call: 'POST /vip/gift', answer: 'broken' })
    await press(can, 'Send')
    await press(can, /^Ceren/)
    await readNotice(can, noAnswer)
    await press(can, 'Close')
    await readNotice(can, 'You reached Lv.26!')
    await press(can, 'Back')

    await enter(can)
    await press(can, 'gift')
    await can.getByRole('tab', { name: 'Hot' }).click()
    await press(can, 'Rose, 10 coins')
    await press(can, 'Zeynep')
    await press(can, 'Send')
    await seeCoins(can, 990)
  }))
