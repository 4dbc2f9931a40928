import { expect, test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { press, readNotice } from './steps'
import { walk } from './walk'

test('a new follower counts at the bell; from a room their toast leads to them, and back leads into the room', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const bell = ayse.getByRole('button', { name: 'Notifications' }).locator('..')
    const unread = Number(await bell.getByText(/^\d+$/).innerText())
    await can.getByRole('button', { name: 'Search' }).waitFor()
    await can.evaluate(`go('UserProfile', { userId: '${idOf('ayse')}' })`)
    await can.getByRole('button', { name: 'Follow', exact: true }).click()
    await bell.getByText(`${unread + 1}`, { exact: true }).waitFor()
    const toast = ayse.getByRole('alert').getByRole('button', { name: /Can started following you/ })
    await toast.waitFor()
    await toast.waitFor({ state: 'detached' })

    await ayse.getByRole('button', { name: 'On İki' }).click()
    const exit = ayse.getByRole('button', { name: 'exit' })
    await exit.waitFor()
    await can.getByRole('button', { name: 'Following', exact: true }).click()
    await can.getByRole('button', { name: 'Follow', exact: true }).click()
    // By key: a click waits until it stands still, and by then it may be gone.
    await toast.press('Enter')
    await ayse.getByText(/Berlin/).waitFor()
    // The next one comes under a finger that is already down.
    await ayse.getByRole('button', { name: 'Back', exact: true }).hover()
    await ayse.mouse.down()
    await control.press('Three notifications from one person', { person: 'ayse', from: 'mert' })
    await ayse.getByRole('alert').waitFor()
    await ayse.waitForTimeout(1000)
    await ayse.mouse.up()
    await exit.waitFor()

    await ayse.evaluate('void pushTap({ type: \'support_message\', actionData: \'{"sessionId":"abc"}\' })')
    await ayse.getByText('Bu panel için yetkin yok').waitFor()
  }))

test('news of one person is folded, and an invitation is accepted once a contract is chosen', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await ayse.getByRole('button', { name: 'Notifications' }).click()
    const tab = await ayse.getByRole('tab', { name: /^Unread \(/ }).innerText()
    const unread = Number(tab.replace(/\D/g, ''))
    await control.press('Three notifications from one person', { person: 'ayse', from: 'mert' })
    await ayse.getByRole('button', { name: /Mert · 3/ }).click()
    await ayse.getByRole('button', { name: /New follower Mert/ }).click()
    await ayse.getByRole('button', { name: 'Follow', exact: true }).waitFor()
    await ayse.goBack()
    // Of the three, one is read.
    await ayse.getByRole('tab', { name: `Unread (${unread + 2})` }).waitFor()

    await ayse.evaluate("void pushMessage({ type: 'agency_invitation_ready' })")
    await ayse.getByRole('button', { name: /^Agency Invitation Jule/ }).click()
    await press(ayse, 'Decline')
    await ayse.getByText(/^Decline the invitation from/).waitFor()
    await press(ayse, 'Decline')
    await readNotice(ayse, 'Invitation declined')
    await press(ayse, 'Back')
    await ayse.getByRole('button', { name: 'Search' }).click()

    await can.getByRole('button', { name: 'Search' }).waitFor()
    await control.press('Invite to an agency', { person: 'can', as: 'broadcaster', offer: 'full' })
    await can.getByRole('button', { name: 'View' }).click()
    const invitation = can.getByRole('button', { name: /Ajansı/ })
    await invitation.click()
    const accept = can.getByRole('button', { name: 'Accept' })
    await expect.poll(() => accept.isDisabled()).toBe(true)
    await can.getByRole('radio', { name: /Free Contract/ }).click()
    await accept.click()
    await can.getByText(/^Join .* as a broadcaster\?$/).waitFor()
    await accept.last().click()
    await can.getByText('Accepted! 🎉').waitFor()
    await can.getByRole('button', { name: 'OK' }).click()
    await invitation.getByText('Pending Review').waitFor()
  }))

test('the row that moves up takes no second tap, and whoever told much hides nobody else', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const newsFromMert = () => control.press('Three notifications from one person', { person: 'ayse', from: 'mert' })
    await newsFromMert()
    await ayse.getByRole('button', { name: 'Notifications' }).click()
    await ayse.getByRole('button', { name: /Mert · 3/ }).click()
    const bins = ayse.getByRole('button', { name: 'Delete', exact: true })
    await bins.first().evaluate(tapAgainOnceGone)
    await ayse.getByRole('button', { name: /Mert · 2/ }).waitFor()
    // Time for a second one to go as well.
    await ayse.waitForTimeout(1000)
    await ayse.getByRole('button', { name: /Mert · 2/ }).click()

    // More than two pages of the same person, on a phone that lays out more slowly than pages come.
    for (let i = 0; i < 14; i++) await newsFromMert()
    await ayse.addInitScript(layOutSlowly)
    await ayse.reload()
    await ayse.getByRole('button', { name: 'Notifications' }).click()
    await ayse.getByRole('button', { name: /Mert · 44/ }).waitFor()
    await bins.first().waitFor()
  }))

/** Runs in the page: a hand can't be that exact. */
async function tapAgainOnceGone(button: Element) {
  const { x, y, width, height } = button.getBoundingClientRect()
  const tap = () =>
    document
      .elementFromPoint(x + width / 2, y + height / 2)
      ?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  const pause = () => new Promise((resolve) => setTimeout(resolve, 10))
  tap()
  while (button.isConnected) await pause()
  await pause()
  tap()
}

/** Phones tell of a size once it has changed for them. What comes and goes in between they never see. */
function layOutSlowly() {
  const { ResizeObserver } = window
  const sizes = new WeakMap<Element, string>()
  const hasChanged = ({ target }: ResizeObserverEntry) => {
    const { width, height } = target.getBoundingClientRect()
    const before = sizes.get(target)
    sizes.set(target, `${width} ${height}`)
    return before !== `${width} ${height}`
  }
  window.ResizeObserver = class extends ResizeObserver {
    constructor(callback: ResizeObserverCallback) {
      super((entries, observer) => {
        setTimeout(() => {
          const changed = entries.filter(hasChanged)
          if (changed.length > 0) callback(changed, observer)
        }, 1000)
      })
    }
  }
}
