import { i18n } from '@/i18n/i18n'
import { device } from '@/platform/device'
import { signer } from '@/platform/signer'
import { serverNow } from '../serverClock'

type Headers = Record<string, string>

export const bearer = (token: string | null): Headers => (token ? { Authorization: `Bearer ${token}` } : {})

/** What the service wants to know about device and language, and the proof that this app sends the request. */
export async function appHeaders(method: string, path: string): Promise<Headers> {
  const deviceId = await device.id()
  return {
    ...(deviceId && { 'X-Device-Id': deviceId }),
    ...(i18n.language && { 'Accept-Language': i18n.language }),
    ...(await signature(method, path)),
  }
}

async function signature(method: string, path: string): Promise<Headers> {
  const time = serverNow()
  try {
    const text = await signer?.sign(method, path.startsWith('/api/') ? path : `/api/v1${path}`, time)
    return text ? { 'X-Sig': text, 'X-Sig-Ts': String(time), 'X-Sig-Kid': 'v1' } : {}
  } catch {
    // Then it goes out unsigned. Whether that will do is for the server to say.
    return {}
  }
}
