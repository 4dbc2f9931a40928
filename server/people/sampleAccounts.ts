/*
 * Builds six accounts through `person`, most of them barred in some way: by a ban with an end, by
 * one without, by the advanced kind, or by a profile that isn't completed. The caller passes the
 * time in, so the one dated ban runs out 36 hours after that moment.
 */
import type { SessionUser } from '@protocol/auth'
import { person } from './samplePeople'

/**
 * In milliseconds, like `now`.
 */
const HOUR = 3_600_000

/** Accounts that show how signing in can end. */
export const sampleAccounts = (now: number): SessionUser[] => [
  person('ban36', 1000101, {
    username: 'Tolga',
    fullName: 'Tolga Acar',
    isBanned: true,
    banReason: 'Spam',
    banExpiresAt: new Date(now + 36 * HOUR).toISOString(),
  }),
  person('ban', 1000102, { username: 'Sinan', fullName: 'Sinan Uçar', isBanned: true }),
  person('device', 1000103, { username: 'Volkan', fullName: 'Volkan Er', isAdvancedBanned: true }),

  // These come in with Google.
  person('lale', 1000104, { username: 'Lale', fullName: 'Lale Doğan', gender: 'female' }),
  person('pelin', 1000105, { username: 'Pelin', fullName: 'Pelin Yurt', gender: 'female', profileCompleted: false }),
  person('onur', 1000106, {
    username: 'Onur',
    fullName: 'Onur Taş',
    gender: 'male',
    isBanned: true,
    banReason: 'Insulted guests',
  }),
]
