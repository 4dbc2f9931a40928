/// <reference types="node" />
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import axios from 'axios'
import { afterAll, expect, test, vi } from 'vitest'

vi.mock('../pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const wire: [string, string | undefined, unknown][] = []

/** Knows only the renewed token. */
const server = createServer(async (request, response) => {
  const { url = '', headers } = request
  const body = new Response(Buffer.concat(await request.toArray()), {
    headers: { 'content-type': headers['content-type'] ?? '' },
  })
  const isRefresh = url === '/auth/refresh'
  wire.push([url, headers.authorization, isRefresh || (await fieldsOf(await body.formData()))])
  response.writeHead(isRefresh || headers.authorization === 'Bearer new' ? 200 : 401)
  response.end(JSON.stringify({ success: true, data: 'stored', tokens: { accessToken: 'new' } }))
})
await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
afterAll(() => server.close())

vi.stubEnv('EXPO_PUBLIC_API_BASE_URL', `http://127.0.0.1:${(server.address() as AddressInfo).port}`)
axios.defaults.adapter = 'fetch'
const { upload } = await import('./upload')
const { setSession } = await import('../session')

const fieldsOf = (form: unknown) =>
  Promise.all(
    [...(form as FormData)].map(async ([name, value]) =>
      typeof value === 'string' ? [name, value] : [name, value.name, value.type, await value.text()],
    ),
  )

test('a form goes out in its order, and again, whole, after the token was renewed', async () => {
  const kept = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => kept.set(key, text),
    removeItem: (key: string) => kept.delete(key),
  })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  await setSession({ tokens: { accessToken: 'old', refreshToken: 'r' }, user: { _id: 'ayse' } })
  const uri = URL.createObjectURL(new Blob(['pixels']))
  const photo = { uri, name: 'me.jpg', type: 'image/jpeg' }

  const answer = await upload(
    'POST /auth/profile/picture/upload',
    {},
    { cropX: '0.5', cropW: '1', profileImage: photo },
  )

  expect(answer).toBe('stored')
  const form = [
    ['cropX', '0.5'],
    ['cropW', '1'],
    ['profileImage', 'me.jpg', 'image/jpeg', 'pixels'],
  ]
  expect(wire).toEqual([
    ['/auth/profile/picture/upload', 'Bearer old', form],
    ['/auth/refresh', undefined, true],
    ['/auth/profile/picture/upload', 'Bearer new', form],
  ])

  URL.revokeObjectURL(uri)
  await expect(upload('POST /auth/profile/picture/upload', {}, { profileImage: photo })).rejects.toMatchObject({
    name: 'ApiError',
    kind: 'refused',
  })
})

test('a file that the phone has no name for gets one', async () => {
  const uri = URL.createObjectURL(new Blob(['pixels']))
  await upload('POST /auth/profile/picture/upload', {}, { profileImage: { uri, name: '', type: 'image/jpeg' } })
  expect(wire.at(-1)?.[2]).toEqual([['profileImage', expect.stringMatching(/./), 'image/jpeg', 'pixels']])
})
