import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import { SAMPLE_PASSWORD } from '../people/samplePeople'
import { addAccount, findAccount, findByName, signInAs } from './accounts'
import { type IdClaims, readIdToken } from './idTokens'
import { createSignIns, type SignIns } from './signIns'

declare module '../core/db' {
  interface Db {
    auth: {
      signIns: SignIns
      passwords: Map<string, string>
      /** Banned devices, and whom each was banned for. */
      bannedDevices: Map<string, string>
      /** Who comes in with which Google or Apple account, by its `sub`. */
      linked: Map<string, string>
    }
  }
}

export const area: Area = (service) => {
  const { clock, connections, db, openRoute, route, seed } = service
  seed('auth', ({ people }) => ({
    signIns: createSignIns(clock, (userId) => {
      const user = people.get(userId)
      if (user) connections.replace(user)
    }),
    passwords: new Map([...people.keys()].map((id) => [id, SAMPLE_PASSWORD])),
    bannedDevices: new Map(),
    linked: new Map(),
  }))

  onDeletion(service, ({ _id }) => {
    const { linked, passwords, signIns } = db.auth
    if (signIns.isSignedIn(_id)) signIns.end(_id)
    passwords.delete(_id)
    for (const [account, owner] of linked) if (owner === _id) linked.delete(account)
  })

  openRoute('POST /auth/login', ({ body, device }) => {
    const user = findByName(db, body.emailOrPhone)
    if (!user || db.auth.passwords.get(user._id) !== body.password) {
      return refuse('INVALID_CREDENTIALS', 'E-mail, phone number or password is wrong.')
    }
    return signInAs(db, user, device, clock.now())
  })

  /** Whoever is known by the account or its address; else somebody new. */
  function signInWith(claims: IdClaims | undefined, fullName: string | undefined, device: string) {
    if (!claims) return refuse('INVALID_ID_TOKEN', 'This is no ID token.')
    const { sub, email, name = fullName, picture } = claims
    const known = db.people.get(db.auth.linked.get(sub) ?? '') ?? findAccount(db, 'email', email)
    const user = known ?? addAccount(db, { email, fullName: name, profilePicture: picture })
    db.auth.linked.set(sub, user._id)
    return { ...signInAs(db, user, device, clock.now()), isNewUser: !known }
  }
  openRoute('POST /auth/google', ({ body, device }) => signInWith(readIdToken(body.idToken), undefined, device))
  openRoute('POST /auth/apple', ({ body, device }) =>
    signInWith(readIdToken(body.identityToken), body.fullName, device),
  )

  openRoute(
    'POST /auth/refresh',
    // Also for banned people: their app asks why.
    ({ body, device }) => db.auth.signIns.refresh(body.refreshToken, device),
    { place: 'tokens' },
  )

  route('POST /auth/logout', ({ user }) => db.auth.signIns.end(user._id), { bannedToo: true })

  // No push service stands behind this server: the operator's page shows what the app registers.
  route('POST /notifications/register-token', ({ body }) => {
    if (!body.token) refuse('VALIDATION_ERROR', 'The push token is missing.')
  })
}
