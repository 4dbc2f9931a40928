import { expect, test, vi } from 'vitest'
import { expectCorrection, isLateCorrection } from './lateCorrection.ios'

vi.useFakeTimers()

test('what an iPhone corrects after a text was sent stays out of the field', () => {
  expect(isLateCorrection('on the porch')).toBe(false)
  expectCorrection()
  expect(['on the porch', '', 'porch'].map((text) => isLateCorrection(text))).toEqual([true, false, true])
})

test.each(['H', '👍🏽'])('whoever types %j next loses nothing', (first) => {
  expectCorrection()
  expect([first, `${first}He`].map((text) => isLateCorrection(text))).toEqual([false, false])
})

test('a word that comes at once counts as soon as somebody can have chosen it', () => {
  expectCorrection()
  vi.advanceTimersByTime(250)
  expect(isLateCorrection('Hello')).toBe(false)
})

test('an answer that empties one field takes no letter from another', () => {
  expectCorrection('answer')
  expect(isLateCorrection('Hello', 'Hell')).toBe(false)
})
