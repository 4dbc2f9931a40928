import type { SessionUser, Tokens } from '@protocol/auth'
import { isLost } from '@/core/calls/requestKeys'
import { refreshUser } from '@/core/refreshUser'
import { getUser, keepAccount, sessionNumber } from '@/core/session'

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
  try {
    await keepAccount(session, (await link()) ?? {})
  } catch (error) {
    if (!isLost(error)) throw error
    await refreshUser()
    const now = await getUser()
    if (now?.[way] === before?.[way]) throw error
  }
}
