import type { FamilyTask, FamilyTaskType } from '@protocol/family'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { dayOf } from '../relations/tasks'
import { familyOf, isSimulated, warm } from './families'

type Progress = { day: string } & Partial<Record<FamilyTaskType, number>>

declare module '../core/db' {
  interface Db {
    /** What people have done today, by their ids. */
    familyTasks: Map<string, Progress>
  }
}

/** How much of each finishes it, and the heat that it brings the family then. */
const tasks: Record<FamilyTaskType, Required<Pick<FamilyTask, 'target' | 'heat'>> & { unit?: string }> = {
  login: { target: 1, heat: 10 },
  on_mic: { target: 30, unit: 'minute', heat: 30 },
  watch: { target: 30, unit: 'minute', heat: 20 },
  live_stream: { target: 30, unit: 'minute', heat: 40 },
  send_gift: { target: 3, heat: 30 },
  recv_gift: { target: 3, heat: 30 },
  new_friend: { target: 1, heat: 20 },
  new_follow: { target: 3, heat: 10 },
  new_fan: { target: 3, heat: 20 },
  friend_chat: { target: 10, heat: 10 },
  bet: { target: 5, heat: 10 },
}
export const taskTypes = Object.keys(tasks) as FamilyTaskType[]

const progressOf = ({ familyTasks }: Db, userId: string, now: number): Progress => {
  const known = familyTasks.get(userId)
  return known?.day === dayOf(now) ? known : { day: dayOf(now) }
}

/** For members only: nobody brings along what they did before. A task gives its heat once a day. */
export function progress({ clock, db }: Service, userId: string, type: FamilyTaskType, amount: number): void {
  const family = familyOf(db, userId)
  if (!family) return
  const { target, heat } = tasks[type]
  const today = progressOf(db, userId, clock.now())
  const before = today[type] ?? 0
  const after = Math.min(target, before + amount)
  db.familyTasks.set(userId, { ...today, [type]: after })
  if (before < target && after === target) warm(family, heat, clock.now(), userId)
}

/** Simulated people do all of it all day, and their families stay as they are. */
export function count(service: Service, userId: string, type: FamilyTaskType, amount = 1): void {
  if (!isSimulated(service, userId)) progress(service, userId, type, amount)
}

export function tasksOf({ clock, db }: Service, userId: string): FamilyTask[] {
  const today = progressOf(db, userId, clock.now())
  return taskTypes.map((type) => {
    const current = today[type] ?? 0
    return { type, current, completed: current === tasks[type].target, ...tasks[type] }
  })
}

/** Who has been here today before anybody looks. */
export const sampleProgress = (userIds: string[], now: number): Db['familyTasks'] =>
  new Map(userIds.map((id) => [id, { day: dayOf(now), login: tasks.login.target }]))
