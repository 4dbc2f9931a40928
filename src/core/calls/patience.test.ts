import { AxiosError, CanceledError, type InternalAxiosRequestConfig } from 'axios'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from './apiClient'
import { call } from './call'
import { upload } from './upload'

vi.mock('../pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

/** No answer ever comes. When its own time runs out, it says what Android says. */
apiClient.defaults.adapter = (config: InternalAxiosRequestConfig) =>
  new Promise((_resolve, reject) => {
    if (config.timeout) setTimeout(() => reject(new AxiosError('Network Error', 'ERR_NETWORK', config)), config.timeout)
    config.signal?.addEventListener?.('abort', () => reject(new CanceledError()))
    // Six parts go out, one in four seconds.
    for (const part of [1, 2, 3, 4, 5, 6]) {
      setTimeout(() => config.onUploadProgress?.({ progress: part / 6 } as never), part * 4000)
    }
  })

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => void vi.useRealTimers())

const photo = { profileImage: { uri: 'data:text/plain,pixels', name: 'me.jpg', type: 'image/jpeg' } }

test.each([
  ['a call', 30, () => call('GET /auth/me')],
  ['a call with less patience', 8, () => call('GET /auth/me', {}, undefined, { timeoutMs: 8000 })],
  [
    'a form, after its last part',
    34,
    () => upload('POST /auth/profile/picture/upload', {}, photo, { timeoutMs: 10_000 }),
  ],
])('%s without an answer ends after %d s, as one that took too long', async (_name, seconds, send) => {
  const outcome = vi.fn()
  send().catch(outcome)
  await vi.advanceTimersByTimeAsync(seconds * 1000 - 500)
  expect(outcome).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(outcome).toHaveBeenCalledWith(expect.objectContaining({ code: 'YV-N01' }))
})
