import { expect, test } from 'vitest'
import { press, readNotice } from './steps'
import { walk } from './walk'

test('two people become friends, and one finds the other in a room', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const room = 'On İki'
    await control.press('In a room', { person: 'ayse', room, way: 'sit', seat: 9 })
    await can.getByRole('tab', { name: 'Turkey' }).click()
    await press(can, room)
    await press(can, /^Seat 9, Ayşe/)
    // Her card, with her picture on its edge.
    await can.getByText('Send Gifts').waitFor()
    await press(can, 'Ayşe')
    await ayse.getByRole('tab', { name: 'Profile' }).click()
    const fans = ayse.getByRole('button', { name: /Fans$/ })
    const before = Number.parseInt(await fans.innerText(), 10)
    await press(can, 'Follow')
    await ayse.getByRole('button', { name: new RegExp(`^${before + 1}\\s*Fans$`) }).waitFor()
    await ayse.evaluate("go('Visitors')")
    await press(ayse, /^Can/)
    await ayse.getByRole('button', { name: 'Add', exact: true }).waitFor()

    await press(can, 'Add')
    await readNotice(can, 'Friend request sent')
    await readNotice(ayse, 'Can Schneider sent you a friend request!')
    await press(ayse, 'Accept')
    await ayse.getByText('Do you want to accept this friend request?').waitFor()
    await press(ayse, 'Accept')
    await readNotice(ayse, 'Friend request accepted!')
    await readNotice(can, 'Ayşe Yılmaz accepted your friend request!')
    await can.getByRole('button', { name: 'Chat', exact: true }).last().waitFor()

    // Back in the room, he leaves it and looks for her.
    await press(can, 'Back')
    await press(can, 'exit')
    await can.getByText('Exit', { exact: true }).click()
    await can.evaluate("go('UserLists', { type: 'friends' })")
    await press(can, /^Ayşe/)
    await press(can, 'Find Me')
    await can.getByRole('button', { name: /^Seat 9, Ayşe/ }).waitFor()
    await press(can, 'exit')
    await can.getByText('Minimize', { exact: true }).click()
    await can.getByRole('button', { name: 'Find Me' }).waitFor()
  }))

test('a press that was meant for one friend request never meets another', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const ask = (person: string) =>
      control.press('Reach out to somebody', { person, how: 'ask to be friends', whom: 'ayse' })
    const accept = ayse.getByRole('button', { name: 'Accept', exact: true })
    await ayse.getByRole('tab', { name: 'Home' }).waitFor()
    await ayse.evaluate("go('FriendRequests')")
    await ask('can')
    await ayse.getByRole('button', { name: /^Can/ }).first().waitFor()
    const { x = 0, y = 0 } = (await accept.first().boundingBox()) ?? {}

    // In the very moment in which the rows move: a finger is slower.
    // It has to watch before anybody asks.
    await ayse.evaluate(
      ([left, top]) => {
        const met = new Promise((tell) => {
          const button = document.querySelector('[aria-label="Accept"]')
          const place = () => button?.getBoundingClientRect().top
          const before = place()
          const observer = new MutationObserver(() => {
            // Rows further down are drawn a moment later, and move nothing.
            if (place() === before) return
            observer.disconnect()
            tell(document.elementFromPoint(left + 9, top + 9)?.closest('[role="button"]')?.ariaLabel ?? 'nobody')
          })
          observer.observe(document.body, { childList: true, subtree: true })
        })
        Object.assign(window, { met })
      },
      [x, y] as const,
    )
    await ask('elif')
    expect(await ayse.evaluate('met')).toBe('nobody')

    const answer = ayse.waitForResponse(/friend-request\/accept/)
    await accept.first().click()
    expect((await answer).ok()).toBe(true)

    const refusal = ayse.waitForResponse(/friend-request$/)
    await ayse.getByRole('button', { name: 'Decline' }).first().click()
    expect((await refusal).ok()).toBe(true)
    await ayse.getByRole('button', { name: /^Can/ }).waitFor({ state: 'detached' })
  }))
