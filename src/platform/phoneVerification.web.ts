import type { StandInRoutes } from '@protocol/standIns'
import type { VerifyPhone } from './phoneVerification.types'

/** Browsers get their codes from the development server: its console and the operator's page show them. */
export const verifyPhone: VerifyPhone = async (phone) => {
  const { ticket } = await ask('POST /stand-ins/phone/send', { phone })
  return {
    confirm: async (code) => (await ask('POST /stand-ins/phone/confirm', { ticket, code })).idToken,
  }
}

async function ask<K extends keyof StandInRoutes>(
  route: K,
  body: StandInRoutes[K]['body'],
): Promise<StandInRoutes[K]['data']> {
  const [method, path] = route.split(' ')
  const answer = await fetch(`${process.env.EXPO_PUBLIC_API_BASE_URL}${path}`, {
    method,
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  }).catch(() => null)
  const { success, data, error, message } = (await answer?.json().catch(() => null)) ?? {}
  if (success) return data
  const isMissing = !message || answer?.status === 404
  throw Object.assign(
    new Error(isMissing ? 'The development server, which sends the codes, does not answer.' : message),
    {
      code: error,
    },
  )
}
