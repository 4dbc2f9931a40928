import { readFile } from 'node:fs/promises'
import type { NewAccount, OtpPurpose } from '@protocol/auth'
import { beforeEach, expect, test, vi } from 'vitest'
import { type RunningServer, startServer } from '../startServer'
import { refuseMinor } from './accounts'
import { writeIdToken } from './idTokens'

const PHONE = '+905551234567'
const AYSE = '+905550000001'

let server: RunningServer

beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  server = await startServer({ port: 0 })
  return () => server.stop()
})

type Sent = { token?: string; method?: string }

async function send(path: string, body: object, { token, method = 'POST' }: Sent = {}) {
  const isForm = body instanceof FormData
  const answer = await fetch(`${server.address}api/v1${path}`, {
    method,
    headers: { Authorization: `Bearer ${token}`, ...(!isForm && { 'Content-Type': 'application/json' }) },
    body: isForm ? body : JSON.stringify(body),
  })
  const { data, error } = await answer.json()
  return { status: answer.status, error, data }
}

/** The phone token for a number, as somebody gets it who reads the code. */
async function verify(phone: string, purpose: OtpPurpose, token?: string): Promise<string> {
  const { ticket } = (await send('/auth/phone/otp/send', { phone, purpose }, { token })).data
  const code = server.control.codeFor(phone)
  return (await send('/auth/phone/otp/verify', { ticket, code })).data.phoneToken
}

async function signIn(emailOrPhone: string, password = 'Yuvo1234') {
  const { status, data } = await send('/auth/login', { emailOrPhone, password, deviceId: 'phone' })
  return { status, user: data?.user, token: data?.tokens?.accessToken }
}

const defne = (phoneToken: string): NewAccount => ({
  phoneToken,
  username: 'defne',
  password: 'Abcde1',
  fullName: 'defne',
  gender: 'prefer_not_to_say',
  dateOfBirth: '2000-01-01T09:00:00.000Z',
  location: '',
  country: 'Turkey',
  phoneNumber: PHONE,
  deviceId: 'phone',
})

test('a corrected sign-up goes through with the same proof; sent again, it finds the account', async () => {
  const account = defne(await verify(PHONE, 'register'))
  const refused: [Partial<NewAccount>, string][] = [
    [{ username: 'CAN' }, 'USERNAME_EXISTS'],
    [{ password: 'abcdef' }, 'VALIDATION_ERROR'],
    [{ dateOfBirth: new Date().toISOString() }, 'UNDERAGE'],
  ]
  for (const [mistake, error] of refused) {
    expect(await send('/auth/register', { ...account, ...mistake })).toMatchObject({ status: 400, error })
  }
  const { data } = await send('/auth/register', account)
  expect(data.user).toMatchObject({ username: 'defne', location: 'Turkey', phoneNumber: PHONE })
  expect(await send('/auth/register', account)).toMatchObject({ status: 409 })
  expect(await signIn(PHONE, 'Abcde1')).toMatchObject({ status: 200 })
})

test('a phone token serves its own purpose, ten minutes long, and only one success', async () => {
  const reset = (phoneToken: string, newPassword = 'Abcdefg1') =>
    send('/auth/forgot-password', { phoneToken, newPassword })
  const { token } = await signIn('can@example.com')
  expect(await reset(await verify(PHONE, 'link', token))).toMatchObject({ error: 'PHONE_TOKEN_INVALID' })

  const phoneToken = await verify(AYSE, 'reset')
  expect(await reset(phoneToken, 'abcdefg1')).toMatchObject({ error: 'VALIDATION_ERROR' })
  expect((await reset(phoneToken)).data.user.username).toBe('Ayşe')
  expect(await reset(phoneToken)).toMatchObject({ error: 'PHONE_TOKEN_INVALID' })
  expect(await signIn(AYSE)).toMatchObject({ status: 400 })

  const late = await verify(AYSE, 'reset')
  await server.control.press('Move the clock', { minutes: 11 })
  expect(await reset(late)).toMatchObject({ error: 'PHONE_TOKEN_INVALID' })
})

test('binding a number may be sent again, and nobody gets the number of somebody else', async () => {
  const { token } = await signIn('can@example.com')
  const ask = (phone: string) => send('/auth/phone/otp/send', { phone, purpose: 'link' }, { token })
  expect(await ask(AYSE)).toMatchObject({ error: 'PHONE_TAKEN' })

  const phoneToken = await verify(PHONE, 'link', token)
  const bind = (proof: object) => send('/auth/change-phone', proof, { token })
  await server.control.press('Next number to bind is taken')
  expect(await bind({ phoneToken })).toMatchObject({ error: 'PHONE_TAKEN' })
  expect((await bind({ phoneToken })).data.user.phoneNumber).toBe(PHONE)
  expect((await bind({ phoneToken })).data.user.phoneNumber).toBe(PHONE)
  expect(await ask(PHONE)).toMatchObject({ error: 'PHONE_IS_CURRENT' })

  const fromPhoneService = { idToken: writeIdToken({ sub: '1', phone_number: AYSE }) }
  expect(await bind(fromPhoneService)).toMatchObject({ error: 'PHONE_TAKEN' })
})

test('a Google account is new once, and completes its profile', async () => {
  const idToken = writeIdToken({ sub: 'g1', email: 'asya@example.com', name: 'Asya Polat' })
  const first = await send('/auth/google', { idToken, deviceId: 'phone' })
  expect(first.data).toMatchObject({ isNewUser: true, user: { fullName: 'Asya Polat', profileCompleted: false } })

  const token = first.data.tokens.accessToken
  const change = { username: 'asya', country: 'Germany', profileCompleted: true, role: 'admin' }
  await send('/auth/profile', change, { token, method: 'PUT' })
  const { data } = await send('/auth/google', { idToken, deviceId: 'phone' })
  expect(data).toMatchObject({ isNewUser: false, user: { location: 'Germany', profileCompleted: true, role: 'user' } })
})

test('banned people sign in and see why, but do nothing else', async () => {
  const { user, token } = await signIn('ban36@example.com')
  expect(user).toMatchObject({ isBanned: true, banReason: 'Spam' })
  expect(await send('/auth/profile', { bio: 'Hi' }, { token, method: 'PUT' })).toMatchObject({
    status: 403,
    error: 'ACCOUNT_BANNED',
  })
  expect(await send('/auth/logout', {}, { token })).toMatchObject({ status: 200 })
  expect((await signIn('device@example.com')).user).toMatchObject({ isAdvancedBanned: true })
})

test('a picture is served as what it is, also in parts; what only claims to be one is refused', async () => {
  const { token } = await signIn('can@example.com')
  const upload = (content: BlobPart, type: string) => {
    const form = new FormData()
    form.append('profileImage', new Blob([content], { type }), 'me.jpg')
    return send('/auth/profile/picture/upload', form, { token })
  }
  const picture = await readFile('assets/favicon.png')
  const { data } = await upload(picture, 'image/jpeg')
  const part = await fetch(data.user.profilePicture, { headers: { Range: 'bytes=1-3' } })
  expect([part.status, part.headers.get('content-type'), await part.text()]).toEqual([206, 'image/webp', 'IFF'])
  expect(part.headers.get('access-control-allow-origin')).toBe('*')

  expect(await upload('<svg onload="alert(1)"/>', 'image/png')).toMatchObject({ error: 'WRONG_FILE_TYPE' })
})

test.each([
  ['is 18 today, far in the east', '2008-05-10T09:00:00Z', '2026-05-09T10:01:00Z', true],
  ['is 18 today, far in the west', '2008-05-10T23:00:00Z', '2026-05-10T11:01:00Z', true],
  ['is 18 the day after tomorrow', '2008-05-12T09:00:00Z', '2026-05-10T09:00:00Z', false],
  ['gives no date', 'soon', '2026-05-10T09:00:00Z', false],
])('somebody who %s', (_who, dateOfBirth, now, isAllowed) => {
  const check = () => refuseMinor(dateOfBirth, Date.parse(now))
  if (isAllowed) expect(check).not.toThrow()
  else expect(check).toThrow('at least 18')
})
