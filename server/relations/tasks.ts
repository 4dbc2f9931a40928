import type { RelationshipTask } from '@protocol/relations'
import { type PairRecord, type TaskKey, warm } from './pairs'

/** How much of each makes it done, and the heat that it brings then. */
const tasks: Record<TaskKey, { goal: number; heat: number }> = {
  message: { goal: 10, heat: 20 },
  roomTime: { goal: 30, heat: 20 },
  giftBonus: { goal: 1000, heat: 100 },
}
export const taskKeys = Object.keys(tasks) as TaskKey[]

export const dayOf = (now: number) => new Date(now).toDateString()

const progressOf = ({ tasks: known }: PairRecord, key: TaskKey, now: number): number =>
  known?.day === dayOf(now) ? (known[key] ?? 0) : 0

/** Everything that two people do together counts, whoever did it. Each task brings its heat once a day. */
export function count(pair: PairRecord, key: TaskKey, amount: number, now: number): void {
  const { goal, heat } = tasks[key]
  const before = progressOf(pair, key, now)
  const after = Math.min(goal, before + amount)
  const today = pair.tasks?.day === dayOf(now) ? pair.tasks : { day: dayOf(now) }
  pair.tasks = { ...today, [key]: after }
  if (before < goal && after === goal) warm(pair, heat)
}

export const finish = (pair: PairRecord, now: number): void => {
  for (const key of taskKeys) count(pair, key, tasks[key].goal, now)
}

export const tasksOf = (pair: PairRecord, now: number): RelationshipTask[] =>
  taskKeys.map((key) => {
    const { goal, heat: heatPer } = tasks[key]
    const progress = progressOf(pair, key, now)
    return key === 'giftBonus'
      ? { key, progress, goal, done: progress === goal, heatPer }
      : { key, progress, max: goal, heatPer }
  })
