/*
 * Opens accounts and signs the new person in within the same call. A body with an email property
 * goes through withEmail, any other through withPhone, which needs proof of the number. Both run
 * their checks first and call addAccount last, so a refusal leaves no account behind.
 */
import type { NewAccount, NewEmailAccount, SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { addAccount, ageAt, findAccount, refuseMinor, refuseNickname, refusePassword, signInAs } from './accounts'
import { asDefaultPicture } from './defaultPictures'
import { readPhoneProof } from './phoneProofs'

const MIN_PASSWORD = 6

export const area: Area = ({ clock, db, openRoute }) => {
  function withEmail({ username, fullName, email, phoneNumber, password }: NewEmailAccount): SessionUser {
    if (!/^\S+@\S+\.\S+$/.test(email)) refuse('VALIDATION_ERROR', 'Please enter a valid email.')
    if (findAccount(db, 'email', email)) refuse('EMAIL_EXISTS', 'An account with this email already exists.')
    refuseNickname(db, username)
    refusePassword(password, MIN_PASSWORD)
    return addAccount(db, { username, fullName, email, phoneNumber }, password)
  }

  function withPhone(account: NewAccount): SessionUser {
    const { username, fullName, gender, dateOfBirth, country, password } = account
    const proof = readPhoneProof(db, clock.now(), account, 'register')
    // Before the proof is checked: who lost the answer to their sign-up sends it again, and has an account by now.
    if (findAccount(db, 'phoneNumber', proof.phone)) {
      refuse('PHONE_ALREADY_REGISTERED', 'An account with this phone number already exists.', 409)
    }
    // A refusal from here to spend leaves the proof usable, so a nickname that is refused costs no
    // second verification.
    proof.check()
    refuseNickname(db, username)
    refusePassword(password, MIN_PASSWORD)
    refuseMinor(dateOfBirth, clock.now())
    if (!country) refuse('VALIDATION_ERROR', 'Please choose a country.')

    proof.spend()
    // The country becomes the location, the same field that a profile change writes, and the age
    // is worked out once from the birthday.
    const details = {
      username,
      fullName,
      gender,
      dateOfBirth,
      age: ageAt(dateOfBirth, clock.now()),
      location: country,
      phoneNumber: proof.phone,
      profilePicture: asDefaultPicture(account.profilePicture),
      profileCompleted: true,
    }
    return addAccount(db, details, password)
  }

  openRoute('POST /auth/register', ({ body, device }) =>
    signInAs(db, 'email' in body ? withEmail(body) : withPhone(body), device, clock.now()),
  )
}
