import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { findAccount } from './accounts'
import { withBanFlags } from './bans'
import { readIdToken } from './idTokens'

/** People who signed up with a number can come in with Google too. */
export const area: Area = ({ clock, db, route }) => {
  let links = 0

  route('POST /auth/link-google', ({ user, device, body }) => {
    const { sub, email } = readIdToken(body.idToken) ?? refuse('INVALID_ID_TOKEN', 'This is no ID token.')
    const owner = db.people.get(db.auth.linked.get(sub) ?? '') ?? findAccount(db, 'email', email)
    if (owner && owner !== user) {
      refuse('GOOGLE_ACCOUNT_TAKEN', 'This Google account is already in use by another account.', 409)
    }
    if ([...db.auth.linked.values()].includes(user._id)) {
      refuse('ALREADY_LINKED', 'A Google account is already linked to this account.', 409)
    }
    db.auth.linked.set(sub, user._id)
    user.email ??= email
    links++
    // Services do so now and then.
    const tokens = links % 2 === 0 ? db.auth.signIns.signIn(user._id, device) : undefined
    return { user: withBanFlags(db, user, device, clock.now()), tokens }
  })
}
