/*
 * Makes the VIP levels for sale, and an end for everybody who starts with a level. A level is its
 * place in `added` plus one, so the order of the rows counts and a new row makes a new level.
 */
import type { VipLevel } from '@protocol/vip'
import type { Db } from '../../core/db'
import { endAfter } from '../grant'
import { looksOf } from './vipLooks'

const DAYS = 30

/** What each level adds to those below it. */
const added: string[][] = [
  ['Side slide-in room entry effect', 'In-room message frame'],
  ['In-room scrolling message', 'VIP exclusive gift sending'],
  ['VIP exclusive emojis', 'Hide country'],
  ['Anti-kick protection', 'Invisible mode', 'Hide room from public listings', 'Custom room background image'],
  [
    'Colored nickname',
    'Send video messages',
    'GIF profile picture',
    'GIF room cover image',
    'Hide age',
    'Disable Find Me',
    'Can kick VIP4 users',
  ],
  ['Increase mic seats up to 25'],
  [],
]

export const sampleVipLevels = (): VipLevel[] =>
  added.map((_, place) => {
    const level = place + 1
    // Level 2 costs 60,000 and lists these three, then the two features of level 1 and its own
    // two. The seventh row is empty, so level 7 differs from 6 only in these three.
    const own = [`Exclusive VIP${level} frame`, `VIP${level} entry effect`, `VIP${level} badge`]
    return {
      level,
      name: `VIP ${level}`,
      coinPrice: level * 30_000,
      durationDays: DAYS,
      features: [...own, ...added.slice(0, level).flat()],
      ...looksOf(level),
    }
  })

/** Everybody's ends on the same day. */
export const sampleVipEnds = ({ people }: Db, now: number): Db['vipEnds'] =>
  new Map([...people.values()].flatMap(({ _id, vip }) => (vip?.level ? [[_id, endAfter(now, DAYS) ?? '']] : [])))
