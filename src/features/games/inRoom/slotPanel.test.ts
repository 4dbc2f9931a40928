import { gameAddress } from '@protocol/rules/gameAddress'
import { expect, test } from 'vitest'
import { slotPanel, stageParameters } from './slotPanel'

test.each([
  ['', { top: 0, bottom: 166 }],
  ['newludo/', { top: 0, bottom: 106 }],
  ['?yvFull=1', { top: 0, bottom: 34 }],
  ['?yvRoom=1', { top: 0, bottom: 34 }],
  ['?yvHalf=1', { height: 400 + 44 + 34, bottom: 0 }],
  ['?yvHalf=1&yvHalfH=90&yvNoBar=1', { height: 360 + 34, bottom: 0 }],
  ['?yvHalf=1&yvHalfH=150', { height: 480 + 44 + 34, bottom: 0 }],
])('"%s" on a window of 400 x 800', (rest, panel) => {
  const address = gameAddress(`https://games.example/${rest}`, 'https://games.example')
  expect(slotPanel(address, { width: 400, height: 800 }, 34)).toEqual(panel)
})

test('margins are parts of the window, and leave a tenth of it to the game', () => {
  const parameters = stageParameters({ top: 201, bottom: 100 }, 800)
  expect(parameters).toEqual({ game_margin_top: '0.2512', game_margin_bottom: '0.4500', game_scale: 'true' })
})
