/*
 * Sets a new password for people who forgot theirs, changes a known one and links another phone
 * number. Forgetting and linking rest on a phone proof, read with the purposes 'reset' and 'link',
 * so a ticket made for one is refused for the other. The proof is spent after the last refusal and
 * right before the change is stored.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { findAccount, refusePassword, signInAs } from './accounts'
import { withBanFlags } from './bans'
import { readPhoneProof } from './phoneProofs'

/**
 * Registration accepts 6. A shorter password from there still works as the current one, since that
 * is only compared and not measured.
 */
const MIN_PASSWORD = 8

export const area: Area = ({ clock, db, openRoute, route }) => {
  openRoute('POST /auth/forgot-password', ({ body, device }) => {
    const proof = readPhoneProof(db, clock.now(), body, 'reset')
    // A ticket that is too old ends the call before the answer can tell whether the number has an
    // account.
    proof.check()
    const user = findAccount(db, 'phoneNumber', proof.phone)
    if (!user) return refuse('USER_NOT_FOUND', 'No account is registered with this number.')
    // Not 403, which ends the session of whoever is signed in there.
    if (withBanFlags(db, user, device, clock.now()).isBanned) refuse('ACCOUNT_BANNED', 'This account is banned.')
    refusePassword(body.newPassword, MIN_PASSWORD)

    proof.spend()
    db.auth.passwords.set(user._id, body.newPassword)
    return signInAs(db, user, device, clock.now())
  })

  route('POST /auth/change-password', ({ user, body }) => {
    const { currentPassword, newPassword, confirmPassword } = body
    if (db.auth.passwords.get(user._id) !== currentPassword) {
      refuse('INVALID_CURRENT_PASSWORD', 'The current password is wrong.')
    }
    refusePassword(newPassword, MIN_PASSWORD)
    if (newPassword !== confirmPassword) refuse('VALIDATION_ERROR', 'The new passwords differ.')
    db.auth.passwords.set(user._id, newPassword)
  })

  route('POST /auth/change-phone', ({ user, device, body }) => {
    const proof = readPhoneProof(db, clock.now(), body, 'link')
    // Unless this has happened already, and only the answer was lost.
    if (user.phoneNumber !== proof.phone) {
      proof.check()
      // This can't find the person themselves, as their number differs from the proven one here.
      const isTaken = db.mishaps.numberTaken || findAccount(db, 'phoneNumber', proof.phone)
      // Cleared before the refusal ends the call, so the mishap strikes once.
      db.mishaps.numberTaken = false
      if (isTaken) refuse('PHONE_TAKEN', 'This number is linked to another account.')
      proof.spend()
      user.phoneNumber = proof.phone
    }
    return { user: withBanFlags(db, user, device, clock.now()) }
  })
}
