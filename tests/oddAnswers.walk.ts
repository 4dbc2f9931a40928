import { expect, test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { press } from './steps'
import { walk } from './walk'

const can = JSON.stringify({ userId: idOf('can'), userName: 'Can' })
const ownFriends = JSON.stringify({ userId: idOf('ayse'), type: 'friends' })

/** What each tab shows once its answers have come. */
const tabs = {
  Feed: 'Bahçede beş dakika huzur 🌿',
  Games: 'Yuvo Ludo',
  Chat: 'Doruk💫',
  Profile: 'Ayşe',
  Home: 'Teras Geceleri',
}

/** The same of pages, by how they open. */
const pages = {
  "go('Search', { query: 'can' })": 'Users (1)',
  "go('Notification')": 'Top-up approved',
  [`go('UserProfile', ${can})`]: 'Partner LV4',
  [`go('UserLists', ${ownFriends})`]: 'さくら',
  [`go('ChatDetail', ${can})`]: 'Yarın dokuzda başlıyoruz',
  [`go('Relationship', ${can})`]: 'True Love',
  "go('FamilySquare')": 'Leader: Ayşe',
  "go('PartySquare')": 'Maskeli Balo 🎭',
  "go('Mall')": 'Bicycle',
  "go('VipCenter')": '30K coins/30 days',
  "go('UserLevel')": 'Need 300 EXP to upgrade',
}

test('with a null in each list and texts for numbers, every page still says what is true', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    /** Also what only the console hears of, where a part of a page is missing. */
    const faults: string[] = []
    ayse.on('console', (line) => /^(Type|Range|Reference)Error/.test(line.text()) && faults.push(line.text()))
    const look = async (sign: string) => {
      await ayse.getByText(sign, { exact: true }).last().waitFor()
      const words = await ayse.locator('body').innerText()
      expect(words).not.toMatch(/something went wrong|ters gitti|undefined|\bNaN\b|invalid date/i)
      expect(faults).toEqual([])
    }

    await ayse.getByRole('tab', { name: 'Profile' }).waitFor()
    await control.press('Odd answers: a null in each list, numbers as texts')
    await ayse.reload()
    for (const [tab, sign] of Object.entries(tabs)) {
      await ayse.getByRole('tab', { name: tab }).last().click()
      await look(sign)
    }

    await ayse.getByRole('tab', { name: 'Turkey' }).click()
    await press(ayse, 'On İki')
    await ayse.getByRole('button', { name: 'Seat 12', exact: true }).waitFor()
    await look('On İki')
    await press(ayse, 'exit')
    await press(ayse, 'Minimize')
    for (const [open, sign] of Object.entries(pages)) {
      await ayse.evaluate(open)
      await look(sign)
    }
  }))
