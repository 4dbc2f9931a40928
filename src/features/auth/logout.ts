import { call } from '@/core/calls/call'
import { expectEnd } from '@/core/calls/tokenRefresh'
import { resetTo } from '@/core/pages/navigation'
import { clearSession, removeFcmToken, sessionNumber } from '@/core/session'
import { getStoredFCMToken } from '@/features/notifications/pushMessaging'
import { exitRoomAtOnce } from '@/features/visit/roomVisit'
import { googleSignIn } from '@/platform/signIn/googleSignIn'

/**
 * Signs out on this device, whether the service hears of it or not, and leads to "Login". Never fails.
 * Where the session ends by itself meanwhile nothing is left to do: somebody else may have signed in by then.
 */
export async function logout(): Promise<void> {
  const session = sessionNumber()
  // The service may take long to hear of it. Nobody is heard in a room meanwhile.
  exitRoomAtOnce()
  expectEnd()
  const fcmToken = await getStoredFCMToken()
  // Before anything can end the session: one that ends by itself would keep it, and their messages go on coming.
  await removeFcmToken().catch(() => {})
  await googleSignIn.signOut()
  await call('POST /auth/logout', {}, fcmToken ? { fcmToken } : {}).catch(() => {})
  if (session !== sessionNumber()) return

  // Tokens that stay on the phone would sign in again at the next start.
  await clearSession()
    .catch(clearSession)
    .catch(() => {})
  resetTo('Login')
}
