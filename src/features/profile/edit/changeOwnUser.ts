import { ApiError } from '@protocol/apiError'
import type { SessionUser } from '@protocol/auth'
import { AppEvents } from '@/core/buses'
import { keepNewer } from '@/core/refreshUser'
import { getUser, updateUser } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'

/**
 * Sends a change of the own profile, and shows everywhere what has come of it: for whoever asked, not for the next
 * person. `told` is what the answer says beside its user.
 */
export async function changeOwnUser<Answer extends { user?: SessionUser }>(
  send: () => Promise<Answer>,
  told: (answer: Answer) => Partial<SessionUser>,
): Promise<Answer> {
  const before = await getUser()
  const answer = await whileSignedIn(send)
  if (!answer?.user?._id) throw new ApiError('refused', '')
  let user: SessionUser = { ...answer.user, ...told(answer) }
  await updateUser((now) => {
    user = keepNewer(user, before ?? now, now)
    return user
  })
  AppEvents.emit('profile_updated', user)
  return answer
}
