import { expect, test } from 'vitest'
import { swipeTo, TRIGGER } from './swipe'

test.each<[string, number[], { offset: number; ticks: number; isReply: boolean }]>([
  ['too short', [20, 63], { offset: 63, ticks: 0, isReply: false }],
  ['far enough', [20, 64, 70], { offset: 70, ticks: 1, isReply: true }],
  ['and back', [70, 50], { offset: 50, ticks: 1, isReply: false }],
  ['and there again', [70, 50, 66], { offset: 66, ticks: 2, isReply: true }],
  ['very far', [300], { offset: 90, ticks: 1, isReply: true }],
  ['to the left', [-40], { offset: 0, ticks: 0, isReply: false }],
])('a finger goes %s', (_name, travels, end) => {
  let offset = 0
  let ticks = 0
  for (const travel of travels) {
    const next = swipeTo(travel, offset)
    offset = next.offset
    ticks += Number(next.isReadyNow)
  }
  expect({ offset, ticks, isReply: offset >= TRIGGER }).toEqual(end)
})
