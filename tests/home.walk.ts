import { expect, test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('rooms open, close and stay in view, whatever the line does', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const room = (name: string) => ayse.getByRole('button', { name: new RegExp(`^${name},`) })
    const change = (name: string, to: string) => control.press('Change a room', { room: name, to })
    const open = (name: string, country: string, fields = {}) =>
      control.press('Open a room', { name, country, ...fields })

    // The first rooms are those of the own country, and so are the new ones.
    await room('Yuvo Destek').waitFor()
    await open('Berlin bei Nacht', 'Germany')
    await open('Boğaz', 'Turkey')
    await room('Boğaz').waitFor()
    expect(await room('Berlin bei Nacht').count()).toBe(0)

    // Behind another page the list has no height. That isn't its end.
    const laterPages: string[] = []
    ayse.on('request', (request) => /rooms\/hot\?page=[^1]/.test(request.url()) && laterPages.push(request.url()))
    for (let i = 0; i < 3; i++) {
      await press(ayse, 'Search')
      const loaded = ayse.waitForResponse(/rooms\/hot/)
      await press(ayse, 'Back')
      await loaded
    }
    expect(laterPages).toEqual([])

    // A name grows longer while it is looked for.
    await press(ayse, 'Search')
    await control.press('Carry out, but lose the answer', { call: 'GET /users/search', answer: 'late', lateByMs: 3000 })
    const melis = ayse.waitForRequest(/users\/search\?query=melis/)
    const field = ayse.getByPlaceholder('Search users, hashtags...')
    await field.pressSequentially('mel', { delay: 200 })
    await field.press('Enter')
    await field.pressSequentially('is', { delay: 200 })
    await press(ayse, /^Search/)
    await melis
    await press(ayse, 'Back')

    await change('Boğaz', 'hidden')
    await room('Boğaz').waitFor({ state: 'detached' })
    await change('Boğaz', 'shown')
    await room('Boğaz').waitFor()

    await ayse.mouse.move(180, 600)
    await ayse.mouse.wheel(0, 900)
    await expect
      .poll(() =>
        room('Boğaz')
          .boundingBox()
          .then((box) => box?.y ?? -1),
      )
      .toBeLessThan(0)
    await ayse.getByRole('tab', { name: 'Home' }).click()
    await expect
      .poll(() =>
        room('Boğaz')
          .boundingBox()
          .then((box) => box?.y ?? -1),
      )
      .toBeGreaterThan(0)

    // Closed without a word: only a fresh list tells.
    await change('Boğaz', 'closed without a word')
    await control.press('Cut', { person: 'ayse' })
    await room('Boğaz').waitFor({ state: 'detached' })

    await ayse.getByRole('tab', { name: 'Friends' }).click()
    await room('Yuvo Destek').waitFor({ state: 'detached' })
    await open('Yabancı', 'Turkey')
    await open('Arkadaş', 'Germany', { friendOf: 'ayse' })
    await room('Arkadaş').waitFor()
    expect(await room('Yabancı').count()).toBe(0)

    // Behind a room nobody asks for them. The way back does.
    await press(ayse, 'Arkadaş')
    await ayse.getByRole('button', { name: 'exit' }).waitFor()
    await open('Komşu', 'Iraq', { friendOf: 'ayse' })
    await press(ayse, 'exit')
    await ayse.getByText('Exit', { exact: true }).click()
    await room('Komşu').waitFor()

    await control.press('Answer in place of a call', { call: 'GET /voice/rooms/hot' })
    await ayse.getByRole('tab', { name: 'Hot Rooms' }).click()
    await ayse.getByText('Failed to load rooms.').waitFor()
    await ayse.getByRole('button', { name: 'OK' }).click()
    await ayse.getByRole('button', { name: 'Retry' }).click()
    await room('Yuvo Destek').waitFor()

    // A tap right after scrolling hides the list before it has told where it stands.
    await ayse.getByRole('tab', { name: 'Global' }).click()
    const rooms = ayse.getByRole('button', { name: /people inside/ })
    const scrollToLast = (card: Element) => {
      card.scrollIntoView()
      let box: Element | null = card
      while (box && !box.scrollTop) box = box.parentElement
      return box?.scrollTop ?? 0
    }
    await expect.poll(() => rooms.last().evaluate(scrollToLast)).toBeGreaterThan(3500)
    await rooms.last().click()
    await ayse.getByRole('button', { name: 'exit' }).waitFor()
    await ayse.keyboard.press('Escape')
    await ayse.getByRole('button', { name: 'Return to room' }).waitFor()
    const isInView = (cards: Element[]) => cards.some((card) => Math.abs(card.getBoundingClientRect().top - 400) < 300)
    await expect.poll(() => rooms.evaluateAll(isInView)).toBe(true)
  }))
