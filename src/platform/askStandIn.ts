import type { StandInRoutes } from '@protocol/standIns'

/** For what the development server does in browsers in place of a phone's services. Fails with the server's `code`. */
export async function askStandIn<K extends keyof StandInRoutes>(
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
  throw Object.assign(new Error(isMissing ? 'In a browser, this needs the development server.' : message), {
    code: error,
  })
}
