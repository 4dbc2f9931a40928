import { expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({ OS: '', configure: vi.fn() }))
vi.mock('react-native', () => ({ Platform: phone }))
vi.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: {
    configure: phone.configure,
    hasPlayServices: async () => true,
    signIn: async () => ({ type: 'success', data: { idToken: 'token' } }),
    signOut: async () => null,
  },
  statusCodes: {},
}))

const answer = { idToken: 'token' }
const failed = { problem: 'failed' }

// An iPhone that is configured without a client of its own may end the app.
test.each([
  ['android', 'web', '', answer],
  ['android', '', '', failed],
  ['ios', 'web', 'com.googleusercontent.apps.7', answer],
  ['ios', 'web', '', failed],
])('%s with the clients "%s" and "%s": %o', async (os, web, ios, ends) => {
  phone.OS = os
  phone.configure.mockClear()
  vi.stubEnv('EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID', web)
  vi.stubEnv('EXPO_PUBLIC_GOOGLE_IOS_URL_SCHEME', ios)
  vi.resetModules()
  // With its ending, as the tests otherwise run on the browser's twin.
  const { googleSignIn } = await vi.importActual<typeof import('./googleSignIn')>('./googleSignIn.ts')

  expect(await googleSignIn.signIn()).toMatchObject(ends)
  await googleSignIn.signOut()
  expect(phone.configure).toHaveBeenCalledTimes(ends === answer ? 2 : 0)
})
