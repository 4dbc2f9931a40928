/*
 * Checks the whole table of staff calls against ten people with different rights and one with
 * none. The rights are set first, then everybody signs in, and each call is sent by all of them at
 * once. A call is right when exactly the people in its key get past the gate. What happens behind
 * the gate is not checked, except that the server must not break.
 */
import { expect, test } from 'vitest'
import { signIn } from '../room/visitor'
import { startServer } from '../startServer'

/** Beside Ayşe, who has none. */
const staff: Record<string, Record<string, string | boolean>> = {
  can: { role: 'user', areas: 'users rooms', isSecurity: true },
  elif: { role: 'moderator', areas: 'support approvals' },
  mert: { role: 'moderator', areas: 'rooms reports' },
  kerem: { role: 'moderator', areas: 'users' },
  deniz: { role: 'moderator', areas: 'grants' },
  burak: { role: 'moderator', areas: 'games_access security_guard' },
  selin: { role: 'moderator', areas: 'agencies' },
  nehir: { role: 'moderator', areas: 'content' },
  zeynep: { role: 'admin', areas: 'banners' },
  emre: { role: 'admin', areas: '', isOwner: true },
}
/**
 * This order is the one whoPassed joins the names in, so the keys in calls have to follow it:
 * 'mert emre' can match, 'emre mert' never would.
 */
const names = ['ayse', ...Object.keys(staff)]

/**
 * decisions('POST /admin/posts') gives 'POST /admin/posts/none/approve' and 'POST
 * /admin/posts/none/reject'.
 */
const decisions = (start: string) => ['approve', 'reject'].map((action) => `${start}/none/${action}`)

/**
 * The key lists who may pass, the value the calls for which that holds. 'none' stands where an id
 * belongs, so that those who pass find nothing to change. emre is in every key, being an admin
 * without listed areas; zeynep, an admin with 'banners' alone, is held to that area among the
 * /admin calls. can has areas but the role 'user', and passes only the kick that his room security
 * allows.
 */
const calls: Record<string, string[]> = {
  'kerem deniz burak emre': ['GET /admin/users', 'GET /admin/users/none'],
  'kerem emre': ['ban', 'unban', 'mic-ban', 'remove-mic-ban'].map((deed) => `PUT /admin/users/none/${deed}`),
  'burak emre': ['games-access', 'fun-games-access', 'gambling-exempt'].map((kind) => `PUT /admin/users/none/${kind}`),
  'deniz emre': [
    ...['PUT /admin/users/none/level', 'POST /admin/users/resolve', 'POST /admin/rewards/grant'],
    ...['GET /admin/store/items', 'GET /admin/special-id/patterns', 'POST /admin/special-id/check'],
    ...['POST /admin/special-id/assign/none', 'DELETE /admin/special-id/assign/none'],
  ],
  'mert emre': [
    'GET /admin/voice/rooms',
    ...['reports', 'role-requests', 'user-requests', 'emoji-requests', 'voice/flagged-rooms'].map(
      (queue) => `GET /admin/${queue}`,
    ),
    ...['PUT /admin/role-requests', 'POST /admin/user-requests', 'POST /admin/emoji-requests'].flatMap(decisions),
    'PUT /admin/reports/none/review',
  ],
  'elif mert emre': ['GET /admin/theme-requests', ...decisions('POST /admin/theme-requests')],
  'elif emre': [
    ...['counts', 'avatars', 'covers', 'nicknames'].map((queue) => `GET /admin/approvals/${queue}`),
    ...['avatars', 'covers', 'nicknames'].flatMap((queue) => decisions(`POST /admin/approvals/${queue}`)),
    ...['GET /admin/posts/pending', ...decisions('POST /admin/posts')],
  ],
  'selin emre': [
    ...['GET /admin/agencies', 'GET /admin/agencies/none', 'GET /admin/agency/invitations/pending'],
    ...['GET /admin/agency/transfers', ...decisions('PUT /admin/agency/invitation')],
    ...decisions('POST /admin/agency/transfers'),
  ],
  'nehir emre': ['GET /admin/posts', 'PUT /admin/posts/none/flag', 'DELETE /admin/posts/none'],
  'zeynep emre': ['GET /admin/banners', 'POST /admin/banners', 'PUT /admin/banners/none', 'DELETE /admin/banners/none'],
  emre: [
    ...['GET /admin/dealer-transfers/holds', ...decisions('POST /admin/dealer-transfers/holds')],
    'GET /admin/voice/rooms/none',
    ...['toggle-status', 'kick/none'].map((deed) => `POST /admin/voice/rooms/none/${deed}`),
  ],
  'burak zeynep emre': [
    'GET /mod/ban-categories',
    ...['ban', 'ban-evidence', 'reset-nick', 'reset-avatar'].map((deed) => `POST /mod/users/none/${deed}`),
    ...['close', 'reset-cover', 'reset-name'].map((deed) => `POST /mod/rooms/none/${deed}`),
  ],
  'can burak zeynep emre': ['POST /mod/rooms/none/kick/none'],
}

// A new staff call belongs in the table above; one that is missing there is not tested at all.
test('each call of the staff answers those whose work it is, and refuses everybody else', async () => {
  // Port 0 lets the system choose a free port, so tests can run side by side.
  const server = await startServer({ port: 0 })
  for (const [person, rights] of Object.entries(staff)) {
    // Has to happen before the sign-ins below, as apps learn of their rights when signing in.
    await server.control.press('Rights of staff', { person, ...rights })
  }
  // Promise.all keeps the order, so people[i] is names[i]; whoPassed relies on that.
  const people = await Promise.all(names.map((name) => signIn(server.address, name)))

  for (const [allowed, family] of Object.entries(calls)) {
    for (const name of family) {
      // The defaults only satisfy the type checker: every entry has a method and a path.
      const [method = '', path = ''] = name.split(' ')
      // Everything but a GET carries an empty object, so the handlers find a body to read.
      const answers = await Promise.all(people.map(({ send }) => send(method, path, method === 'GET' ? undefined : {})))
      // The name of the call is given as the message, since otherwise a failure would show only
      // two lists of people. whoPassed is defined further down, which works because the test runs
      // after the module has loaded.
      expect(whoPassed(answers), name).toBe(allowed)
      // Those who pass may well be refused for the id 'none' or the empty body, but that has to be
      // a proper refusal, not a crash.
      expect(Math.max(...answers.map(({ status }) => status)), name).toBeLessThan(500)
    }
  }
  await server.stop()
})

/** Who may not is told so by a 403: a 401 would sign them out. */
const whoPassed = (answers: { status: number; error?: string }[]): string =>
  names.filter((_name, i) => answers[i]?.status !== 403 || answers[i]?.error !== 'NO_PERMISSION').join(' ')
