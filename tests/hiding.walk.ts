import { expect, test } from 'vitest'
import { called } from './steps'
import { walk } from './walk'

test('whoever hides is named nowhere in the room, and a card opened masked stays so', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const room = 'On İki'
    await ayse.getByRole('tab', { name: 'Turkey' }).click()
    await ayse.getByRole('button', { name: called(room) }).click()
    await ayse.getByText(/Violations may lead/).waitFor()
    await control.press('Write in a room', { person: 'zeynep', room, message: 'Selam' })
    await control.press('Give a gift', { person: 'zeynep', room, to: 'ayse' })
    const named = ayse.getByText(/Zeynep/)
    await named.nth(1).waitFor()

    await control.press('Come back hidden', { person: 'zeynep', room })
    await ayse.getByText('Hidden User → Ayşe').waitFor()
    // The page's parts follow within a frame or two of each other.
    await expect.poll(() => named.count()).toBe(0)

    await ayse
      .getByRole('button', { name: /^Hidden User/ })
      .last()
      .click()
    const card = ayse.getByRole('dialog')
    await card.getByText('This user has activated').waitFor()
    await control.press('Come back hidden', { person: 'zeynep', room, isHidden: false })
    // On her seat, behind the card.
    await named.first().waitFor()
    expect(await card.innerText()).toMatch(/Hidden User \d+/)
    expect(await card.getByText(/Zeynep/).count()).toBe(0)
  }))
