import { expect, test } from 'vitest'
import { giveTones, loudness } from '../scripts/tones'
import { press } from './steps'
import { walk } from './walk'

test('a page that fails beside a minimised room leaves it alone, and leads back', () =>
  walk(['ayse', 'can'], async ({ ayse, can }) => {
    const reports: string[] = []
    ayse.on('request', (request) => {
      if (request.url().endsWith('/client-errors')) reports.push(request.postDataJSON().kind)
    })
    const hearsCan = () => expect.poll(() => loudness(ayse)).toBeGreaterThan(0.2)
    for (const page of [ayse, can]) {
      await giveTones(page)
      await page.getByRole('tab', { name: 'Turkey' }).click()
      await press(page, 'On İki')
      await page.getByRole('button', { name: 'exit' }).waitFor()
    }
    await press(can, 'Seat 9')
    await ayse.keyboard.press('Escape')

    await ayse.evaluate("go('Gallery', { section: 'faults' })")
    // What lies above pages goes by itself, and the next button can be pressed.
    await press(ayse, 'Open a sheet that fails')
    await press(ayse, 'Show a notice that fails')
    await press(ayse, 'Let this page fail')
    await ayse.getByText('Something went wrong', { exact: true }).waitFor()
    await hearsCan()
    await press(ayse, 'Try again')
    await press(ayse, 'Let this page fail')
    await press(ayse, 'Back')
    await ayse.getByRole('tab', { name: 'Home' }).waitFor()
    await hearsCan()
    expect(reports.filter((kind) => kind === 'page_render_error')).toHaveLength(1)

    // One that the room itself had opened leads back there.
    await ayse.evaluate("go('Gallery', { section: 'faults', _fromRoom: room.useRoomVisit.getState().awayNumber })")
    await press(ayse, 'Let this page fail')
    await press(ayse, 'Back')
    await ayse.getByRole('button', { name: 'exit' }).waitFor()
  }))
