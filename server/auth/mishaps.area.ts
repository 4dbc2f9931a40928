import type { Area } from '../core/service'

const missing = ['refresh token', 'user', 'tokens'] as const

declare module '../core/db' {
  interface Db {
    /** What the operator has planned to go wrong, once each. */
    mishaps: { missingAtSignIn?: (typeof missing)[number]; phoneTokenRefused: boolean; numberTaken: boolean }
  }
}

export const area: Area = ({ control, db, seed }) => {
  seed('mishaps', () => ({ phoneTokenRefused: false, numberTaken: false }))

  control.add({
    area: 'Sign-in',
    label: 'Leave out of the next sign-in',
    fields: () => ({ missing }),
    run: (chosen) => {
      db.mishaps.missingAtSignIn = chosen.missing
    },
  })
  control.add({
    area: 'Phone numbers',
    label: 'Refuse the next phone token',
    run: () => {
      db.mishaps.phoneTokenRefused = true
    },
  })
  control.add({
    area: 'Phone numbers',
    label: 'Next number to bind is taken',
    run: () => {
      db.mishaps.numberTaken = true
    },
  })
}
