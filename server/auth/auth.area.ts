import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { SAMPLE_PASSWORD } from '../people/samplePeople'
import { refuseBanned, withBanFlags } from './bans'
import { createSignIns, type SignIns } from './signIns'

declare module '../core/db' {
  interface Db {
    auth: { signIns: SignIns; passwords: Map<string, string>; bannedDevices: Set<string | undefined> }
  }
}

export const area: Area = ({ clock, connections, db, openRoute, route, seed }) => {
  seed('auth', ({ people }) => ({
    signIns: createSignIns(clock, (userId) => {
      const user = people.get(userId)
      if (user) connections.replace(user)
    }),
    passwords: new Map([...people.keys()].map((id) => [id, SAMPLE_PASSWORD])),
    bannedDevices: new Set(),
  }))

  openRoute('POST /auth/login', ({ body, device }) => {
    const name = String(body.emailOrPhone).trim().toLowerCase()
    const user = [...db.people.values()].find(({ email, phoneNumber }) => email === name || phoneNumber === name)
    if (!user || db.auth.passwords.get(user._id) !== body.password) {
      return refuse('INVALID_CREDENTIALS', 'E-mail, phone number or password is wrong.')
    }
    refuseBanned(db, user, device, clock.now())
    return { tokens: db.auth.signIns.signIn(user._id, device), user: withBanFlags(db, user, device, clock.now()) }
  })

  openRoute('POST /auth/refresh', ({ body, device }) => {
    const user = db.people.get(db.auth.signIns.ownerOf(body.refreshToken, 'refresh'))
    if (user) refuseBanned(db, user, device, clock.now())
    return db.auth.signIns.refresh(body.refreshToken, device)
  })

  route('GET /auth/me', ({ user, device }) => ({ user: withBanFlags(db, user, device, clock.now()) }), {
    bannedToo: true,
  })

  route('POST /auth/logout', ({ user }) => db.auth.signIns.end(user._id), { bannedToo: true })
}
