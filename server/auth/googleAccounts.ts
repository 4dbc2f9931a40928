import type { IdClaims } from './idTokens'

const google = (account: string, name: string): { account: string; claims: IdClaims } => {
  const short = name.split(' ')[0]?.toLowerCase()
  const picture = `/art/avatar/${short}.webp`
  return { account, claims: { sub: `google-${short}`, email: `${short}@example.com`, name, picture } }
}

/** What the browser's stand-in for Google offers. */
export const googleAccounts = [
  google('Has an account', 'Lale Doğan'),
  google('New here', 'Asya Polat'),
  google('Profile unfinished', 'Pelin Yurt'),
  google('Banned', 'Onur Taş'),
]
