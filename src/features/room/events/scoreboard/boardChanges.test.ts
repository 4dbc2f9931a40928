import type { ScoreboardNews } from '@protocol/scoreboard'
import { expect, test } from 'vitest'
import { readBoard } from './boardChanges'

const ayse = { user: 'ayse', nick: 'Ayşe', avatar: null, score: 30 }
const running = { status: 'running', duration: 600, hostName: 'Can' } as const
const timed = 'Can has enabled the scoreboard. Duration:'
const rule = 'Reset Rule: When User Leaves Seat.'

/** What servers really send, which types can't promise. */
const sent = (news: object) => readBoard(news as Partial<ScoreboardNews>)

test.each<[string, object, string | undefined, string | undefined]>([
  ['opened for a time', { ...running, act: 'open' }, `${timed} 10 Minutes. ${rule}`, 'Can'],
  ['half a minute counts up', { ...running, act: 'open', duration: 150 }, `${timed} 3 Minutes. ${rule}`, 'Can'],
  ['one minute', { ...running, act: 'open', duration: 60 }, `${timed} 1 Minute. ${rule}`, 'Can'],
  ['by hand', { ...running, act: 'open', isManual: true }, `${timed} Manually Controlled. ${rule}`, 'Can'],
  ['closed', { status: 'off', act: 'close', hostName: 'Can' }, 'Can has turned off the scoreboard!', 'Can'],
  [
    'begun anew after a winner',
    { ...running, act: 'clean', lastWinnerName: 'Ayşe' },
    'Can reset the scoreboard, Ayşe is the winner in this round!',
    'Ayşe',
  ],
  [
    'begun anew after a draw',
    { ...running, act: 'clean' },
    'Can reset the scoreboard, there is not a first place in this round!',
    'Can',
  ],
  ['only points have changed', running, undefined, undefined],
])('the chat reads of a board: %s', (_name, news, text, username) => {
  const notice = sent(news)?.notice
  const words = notice?.words.map((word) => (typeof word === 'string' ? word : word.name))
  expect([words?.join(''), notice?.username]).toEqual([text, username])
})

test.each<[string, object, number]>([
  ['time is up', { act: 'prepare', result: { standings: [ayse] } }, 1],
  ['closed during a round', { status: 'off', act: 'close', result: { standings: [ayse] } }, 1],
  ['nobody took part', { act: 'prepare', result: { standings: [] } }, 0],
  ['standings are missing', { act: 'prepare', result: { standings: null } }, 0],
  ['a new round has begun', { act: 'open', result: { standings: [ayse] } }, 0],
])('a result shows once a round is over: %s', (_name, news, shown) => {
  expect(sent({ ...running, ...news })?.result?.standings ?? []).toHaveLength(shown)
})

test('seats without a number are left out, and what is missing counts as nothing', () => {
  const seats = [{ seatNumber: 1, score: 5 }, { seatNumber: '2', score: 9 }, null, { seatNumber: 4, boardLevel: 9 }]
  expect(sent({ status: 'idle', seats })?.board).toEqual({
    scoreboard: {
      status: 'idle',
      clearMode: 'leave_seat',
      isManual: false,
      duration: 0,
      startedAt: null,
      endsAt: null,
      roundId: null,
    },
    seatScores: { 0: { score: 5, level: 1, user: null }, 3: { score: 0, level: 9, user: null } },
  })
})

test('news without a board change nothing, and one that is off takes all points along', () => {
  expect(sent({})).toBeNull()
  expect(sent({ status: 'off', seats: [{ seatNumber: 1, score: 5 }] })?.board).toEqual({
    scoreboard: null,
    seatScores: {},
  })
})
