import type { SessionUser, Tokens } from '@protocol/auth'
import { unlessDone } from '@/core/calls/unlessDone'
import { getUser, keepAccount, sessionNumber } from '@/core/session'
import { getUserProfile } from './authApi'

type Account = { tokens?: Partial<Tokens>; user?: SessionUser }

/**
 * Links a number or an address to the account, and keeps what the service makes of it. Where only the answer was lost,
 * the account itself tells whether it counts.
 */
export async function addSignInWay(
  way: 'phoneNumber' | 'email',
  link: () => Promise<Account | undefined>,
): Promise<void> {
  const session = sessionNumber()
  const before = await getUser()
  const account = await link().catch((error) =>
    unlessDone(error, async () => {
      const user = (await getUserProfile())?.user
      return user && user[way] !== before?.[way] ? { user } : null
    }),
  )
  await keepAccount(session, account ?? {})
}
