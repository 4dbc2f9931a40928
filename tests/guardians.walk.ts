import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { createRoom, enterRoom, press, readNotice } from './steps'
import { walk } from './walk'

const read = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor()

test('he buys a token, she accepts, it lasts longer, and it ends', () =>
  walk(['can', 'ayse'], async ({ can, ayse, control }) => {
    await can.getByRole('tab', { name: 'Profile' }).waitFor()
    await can.evaluate(`go('UserProfile', { userId: '${idOf('ayse')}' })`)
    await read(can, 'Guardians: 6')
    await press(can, 'Guardian')
    const askHer = async (seen: () => Promise<unknown>) => {
      // The answer gets lost. The app asks again, and nobody pays again.
      await control.press('Carry out, but lose the answer', { call: 'POST /guardian/relation-op', answer: 'broken' })
      await press(can, 'Be Their Guardian')
      await press(can, 'Confirm and Send')
      await press(can, 'CONFIRM')
      // First what goes by itself.
      await seen()
      await read(can, /^You spent 100 coins on a relationship token/)
      await press(can, 'OK')
      await read(can, 'Waiting for an answer')
    }
    await askHer(() => press(ayse, /Would you like me to watch over you/))
    await press(ayse, 'Decline')
    await can.getByText('Waiting for an answer').waitFor({ state: 'detached' })
    // Refused, it is a new wish. Her page shows it by itself.
    await askHer(() => read(ayse, 'Can would like to watch over you'))

    await press(ayse, 'Accept')
    // His page has followed.
    await read(can, 'Guardians: 7')

    await press(can, /^Guardian.*Can/)
    await press(can, 'Settings: Guardian')
    await press(can, 'Extend')
    await press(can, 'Send a gift to extend the relationship')
    await press(can, 'CONFIRM')
    await readNotice(can, 'Guardian token sent 🛡️')
    await read(can, '14 days left')

    await press(can, 'Settings: Guardian')
    await can.getByRole('button', { name: 'End Relationship' }).click()
    await press(can, 'CONFIRM')
    await read(can, 'No guardians yet')
    await press(can, 'Back')
    await read(can, 'Guardians: 6')
  }))

test('a room hears of it by a golden band, and no notice covers that', () =>
  walk(['can', 'ayse'], async ({ can, ayse, control }) => {
    await createRoom(ayse, 'Koru')
    await enterRoom(can, 'Koru')
    // The last that comes by itself: bands show from then on at the latest.
    await can.getByText(/Violations may lead/).waitFor()
    const token = 'Koruyucu, 7 days, 100'
    await control.press('Token for somebody', { person: 'can', with: 'ayse', does: 'apply', token })
    await Promise.all([
      read(can, 'Can now watches over Ayşe (Guardian).'),
      control.press('Token for somebody', { person: 'ayse', with: 'can', does: 'accept', token }),
    ])
    await expect.poll(() => can.getByText(/They said yes/).count()).toBe(0)
  }))
