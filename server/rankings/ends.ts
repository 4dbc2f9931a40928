import { createHook } from '../core/hook'
import { type Period, type PeriodKind, periodBefore, periodOf } from '../core/periods'
import type { Service } from '../core/service'

declare module '../core/db' {
  interface Db {
    /** Whose rewards have been given. */
    settledPeriods: Set<string>
  }
}

const rewardedKinds = ['week', 'month'] as const
type RewardedKind = (typeof rewardedKinds)[number]

const ends = createHook<{ kind: RewardedKind; period: Period }>()

/** Comes once for each week and month: whoever gives rewards gives them then. */
export const onPeriodEnd = ends.on

const nameOf = (kind: PeriodKind, { startsAt }: Period) => `${kind} ${startsAt}`

export const isSettled = ({ db }: Service, kind: PeriodKind, period: Period): boolean =>
  db.settledPeriods.has(nameOf(kind, period))

/** Watches all periods from now on, also those that the operator's clock jumps over. Earlier ones count as settled. */
export function watchPeriods(service: Service): void {
  const { clock, db, seed } = service
  const start = clock.now()
  seed('settledPeriods', () => new Set(rewardedKinds.map((kind) => nameOf(kind, periodBefore(kind, start)))))

  const wait = (kind: RewardedKind, period: Period) =>
    clock.at(period.endsAt, () => {
      wait(kind, periodOf(kind, period.endsAt))
      // The clock may have been here before.
      if (isSettled(service, kind, period)) return
      db.settledPeriods.add(nameOf(kind, period))
      ends.tell(service, { kind, period })
    })
  for (const kind of rewardedKinds) wait(kind, periodOf(kind, start))
}
