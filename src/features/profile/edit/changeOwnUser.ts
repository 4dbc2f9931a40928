import { ApiError } from '@protocol/apiError'
import type { SessionUser } from '@protocol/auth'
import { AppEvents } from '@/core/buses'
import { updateUser } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'

/**
 * Sends a change of the own profile, and shows everywhere what has come of it: for whoever asked, not for the next
 * person. `told` is what the answer says beside its user.
 */
export async function changeOwnUser<Answer extends { user?: SessionUser }>(
  send: () => Promise<Answer>,
  told: (answer: Answer) => Partial<SessionUser>,
): Promise<Answer> {
  const answer = await whileSignedIn(send)
  if (!answer?.user?._id) throw new ApiError('refused', '')
  const user = { ...answer.user, ...told(answer) }
  await updateUser(() => user)
  AppEvents.emit('profile_updated', user)
  return answer
}
