import { randomInt } from 'node:crypto'
import type { Ludo106Seat } from '@protocol/ludo'
import type { Db } from '../core/db'
import { faceOf } from '../room/faceOf'

/** They are called the same in every language. */
const robots: Record<string, { name: string; emoji: string }> = {
  'robot-1': { name: 'Panda', emoji: '1f43c' },
  'robot-2': { name: 'Koala', emoji: '1f428' },
  'robot-3': { name: 'Zebra', emoji: '1f993' },
  'robot-4': { name: 'Flamingo', emoji: '1f9a9' },
  'robot-5': { name: 'Hamster', emoji: '1f439' },
  'robot-6': { name: 'Orangutan', emoji: '1f9a7' },
}

export const isRobot = (uid: string): boolean => uid in robots

/** One that doesn't sit there yet. */
export function anyRobot(seated: readonly (string | null)[]): string {
  const free = Object.keys(robots).filter((uid) => !seated.includes(uid))
  return free[randomInt(free.length)] as string
}

/** Who sits there, as everybody may see them by now. */
export function seatOf(db: Db, uid: string): NonNullable<Ludo106Seat> {
  const robot = robots[uid]
  if (robot) return { name: robot.name, avatar: `/art/emoji/${robot.emoji}.webp`, isBot: true }
  const { name, avatar } = faceOf(db, uid)
  return { name, avatar: avatar ?? undefined, isBot: false }
}
