/*
 * Works out how long somebody was live in a period and what they received. `liveIn` picks the
 * gifts and stays of the period, `sessionsIn` joins them into sessions, and `totalsOf` adds these
 * up. `liveRecords` does this for a month and, if asked, for a single day.
 */
import type { LiveRecords } from '@protocol/creator'
import type { Period } from '../core/periods'
import type { Service } from '../core/service'
import { isIn, timeOf, utcDay, utcMonth } from '../core/utcPeriods'
import { giftsTo, sumOf } from '../wallet/diamondBook'
import { type Session, sessionsIn } from './stays'

/** So long somebody has to broadcast or speak for a day to count. */
const VALID_MINUTES = 60

/** Somebody's stays in a period, and what they come to. There are no totals when there was nothing. */
export function liveIn({ clock, db }: Service, userId: string, period: Period) {
  const gifts = giftsTo(db, userId).filter(({ at }) => isIn(period, at))
  const sessions = sessionsIn(db.stays.get(userId) ?? [], gifts, period, clock.now())
  // Gifts without a stay still give totals, with zero minutes.
  const isEmpty = sessions.length + gifts.length === 0
  return {
    sessions,
    totals: isEmpty
      ? null
      : totalsOf(
          sessions,
          sumOf(gifts, ({ diamonds }) => diamonds),
        ),
  }
}

/**
 * Minutes of broadcasting and speaking on one day count together, listening does not: 40 and 25
 * make 65 and a valid day, 59 would not. A session counts wholly for the day it starts on.
 * `totalDiamonds` covers all gifts of the period, `roomDiamondTally` just those within sessions.
 */
function totalsOf(sessions: readonly Session[], totalDiamonds: number): NonNullable<LiveRecords['monthly']> {
  const minutes = { Broadcasting: 0, Speaking: 0, Listening: 0 }
  const days = new Map<string, number>()
  for (const { durationMinutes, start, type } of sessions) {
    minutes[type] += durationMinutes
    const day = start.slice(0, 10)
    if (type !== 'Listening') days.set(day, (days.get(day) ?? 0) + durationMinutes)
  }
  return {
    totalDiamonds,
    totalValidDays: [...days.values()].filter((active) => active >= VALID_MINUTES).length,
    totalActiveDurationMinutes: minutes.Broadcasting + minutes.Speaking,
    streamingDurationMinutes: minutes.Broadcasting,
    micDurationMinutes: minutes.Speaking,
    roomDiamondTally: sumOf(sessions, ({ diamonds }) => diamonds),
  }
}

/** Without a day, the month's totals alone. */
export function liveRecords(service: Service, userId: string, month?: string, day?: string): LiveRecords {
  // Without a month the current one is meant. The day is read separately and need not lie in that
  // month.
  const asked = month ? timeOf(month) : service.clock.now()
  return {
    monthly: liveIn(service, userId, utcMonth(asked)).totals,
    daily: day ? { sessions: liveIn(service, userId, utcDay(timeOf(day))).sessions } : null,
  }
}
