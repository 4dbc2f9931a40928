import { expect, test } from 'vitest'
import { createOverlayStack, type OverlayHost } from './overlayStack'

test.each<[string, (host: OverlayHost) => void, string[]]>([
  ['a new layer lies on top', ({ present }) => present('menu', 'menu'), ['room', 'gifts', 'menu']],
  ['new content keeps its place under later layers', ({ present }) => present('room', 'new'), ['new', 'gifts']],
  ['a layer leaves', ({ dismiss }) => dismiss('room'), ['gifts']],
  ['an unknown layer can leave', ({ dismiss }) => dismiss('menu'), ['room', 'gifts']],
])('%s', (_name, act, expected) => {
  const { layers, host } = createOverlayStack()
  host.present('room', 'room')
  host.present('gifts', 'gifts')
  act(host)
  expect(layers.getState().map((entry) => entry.node)).toEqual(expected)
})

test('presenting the same again tells nobody, so a sheet that redraws with its host starts no loop', () => {
  const { layers, host } = createOverlayStack()
  const close = () => {}
  host.present('room', 'room', close)
  const before = layers.getState()
  host.present('room', 'room', close)
  expect(layers.getState()).toBe(before)
})

test('back closes the top layer, stops at one that cannot close, and goes on when none is left', () => {
  const { layers, host } = createOverlayStack()
  const left = () => layers.getState().map((entry) => entry.id)
  host.present('room', 'room', () => host.dismiss('room'))
  host.present('gifts', 'gifts', () => host.dismiss('gifts'))
  host.present('loader', 'spinner')

  expect([host.closeTopOverlay(), left()]).toEqual([true, ['room', 'gifts', 'loader']])
  host.dismiss('loader')
  expect([host.closeTopOverlay(), left()]).toEqual([true, ['room']])
  expect([host.closeTopOverlay(), left()]).toEqual([true, []])
  expect(host.closeTopOverlay()).toBe(false)
})

test.each<[string, boolean, boolean]>([
  ['belongs to a covered page', true, false],
  ['is only to look at', false, true],
])('back passes over what %s', (_name, isAway, isShow) => {
  const { layers, host } = createOverlayStack()
  host.present('layer', 'layer', () => host.dismiss('layer'), isAway, isShow)
  expect([host.closeTopOverlay(), layers.getState().length]).toEqual([false, 1])
})
