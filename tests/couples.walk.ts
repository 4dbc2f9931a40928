import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { press } from './steps'
import { walk } from './walk'

const read = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor()

async function openProfile(page: Page, name: string) {
  await page.getByRole('tab', { name: 'Profile' }).waitFor()
  await page.evaluate(`go('UserProfile', { userId: '${idOf(name)}' })`)
}

test('one asks, the other says yes, everybody sees it, and they part', () =>
  walk(['can', 'nehir', 'ayse'], async ({ can, nehir, ayse, control }) => {
    await control.press('Heat between two people', { person: 'can', with: 'nehir', heat: 5000 })
    await openProfile(can, 'nehir')
    await press(can, 'Become a Couple')
    for (const next of ['Next', 'Next', 'Next', 'Got it']) await press(can, next)
    // The answer gets lost, and she says no. Asked again, she hears of it again.
    await control.press('Carry out, but lose the answer', {
      call: 'POST /relationships/:userId/request',
      answer: 'broken',
    })
    await press(can, 'Connect')
    await press(can, 'Bestie')
    // First what goes by itself.
    await press(nehir, /Would you like to be a couple/)
    await press(can, 'OK')
    for (const next of ['Next', 'Next', 'Next', 'Got it']) await press(nehir, next)
    await press(nehir, 'Decline')
    await press(can, 'Connect')
    await press(can, 'Bestie')
    await read(can, 'CP invitation sent 💌')
    await press(can, 'OK')
    await press(nehir, 'Accept')
    await read(nehir, 'You are now CP 💞')
    await press(nehir, 'Got it')
    for (const page of [can, nehir]) await read(page, '1 day together')

    // He shows her in place of Ayşe.
    await press(can, 'Replace')
    await press(can.getByRole('dialog', { name: 'Replace Linked CP' }), 'Replace')
    await can.getByRole('button', { name: 'Unlink' }).waitFor()
    await openProfile(ayse, 'can')
    await press(ayse, 'Nehir')
    await read(ayse, 'ID 1000012')

    await press(can, 'Back')
    await press(can, 'Break Up')
    await press(can, 'CONFIRM')
    await can.getByRole('button', { name: 'Become a Couple' }).waitFor()
    // Her page has followed.
    await nehir.getByRole('button', { name: 'Connect', exact: true }).waitFor()
  }))
