import { test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { walk } from './walk'

test('a new follower counts at the bell; from a room their toast leads to them, and back leads into the room', () =>
  walk(['ayse', 'can'], async ({ ayse, can }) => {
    const bell = ayse.getByRole('button', { name: 'Notifications' }).locator('..')
    await bell.getByText('25', { exact: true }).waitFor()
    await can.getByRole('button', { name: 'Search' }).waitFor()
    await can.evaluate(`go('UserProfile', { userId: '${idOf('ayse')}' })`)
    await can.getByRole('button', { name: 'Follow', exact: true }).click()
    await bell.getByText('26', { exact: true }).waitFor()
    const toast = ayse.getByRole('alert').getByRole('button', { name: /Can started following you/ })
    await toast.waitFor()
    await toast.waitFor({ state: 'detached' })

    await ayse.getByRole('button', { name: 'On İki' }).click()
    const exit = ayse.getByRole('button', { name: 'exit' })
    await exit.waitFor()
    await can.getByRole('button', { name: 'Following', exact: true }).click()
    await can.getByRole('button', { name: 'Follow', exact: true }).click()
    await toast.click()
    await ayse.getByText(/Berlin/).waitFor()
    await ayse.goBack()
    await exit.waitFor()

    await ayse.evaluate('void pushTap({ type: \'support_message\', actionData: \'{"sessionId":"abc"}\' })')
    await ayse.getByText(/"abc"/).waitFor()
  }))
