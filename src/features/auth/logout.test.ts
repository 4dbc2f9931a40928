import { beforeEach, expect, test, vi } from 'vitest'
import { clearSessionPreserveFcm, getAccessToken, getFcmToken, setSession } from '@/core/session'
import { currentRoomId, enterRoom } from '@/features/visit/roomVisit'
import { logout } from './logout'

const phone = vi.hoisted(() => ({ pages: [] as string[], answer: async () => {} }))
vi.mock('@/core/pages/navigation', () => ({ resetTo: (page: string) => phone.pages.push(page) }))
vi.mock('@/core/calls/call', () => ({ call: () => phone.answer() }))

const signIn = (name: string) => setSession({ tokens: { accessToken: name }, user: { _id: name } })

beforeEach(() => {
  const store = new Map([['fcmToken', 'push']])
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => store.set(key, text),
    removeItem: (key: string) => store.delete(key),
  })
  phone.pages = []
})

const noNetwork = async () => {
  throw new Error('offline')
}
const replaced = async () => {
  await clearSessionPreserveFcm()
  await signIn('can')
}

test.each<[string, answer: () => Promise<void>, signedIn: string | null, pages: string[]]>([
  ['the service hears of it', async () => {}, null, ['Login']],
  ['there is no network', noNetwork, null, ['Login']],
  ['the session ends by itself, and somebody else signs in', replaced, 'can', []],
])('signing out while %s', async (_name, answer, signedIn, pages) => {
  await signIn('ayse')
  await enterRoom('r1')
  let roomMeanwhile: string | undefined
  phone.answer = () => {
    roomMeanwhile = currentRoomId()
    return answer()
  }
  await logout()
  expect([await getAccessToken(), await getFcmToken(), phone.pages]).toEqual([signedIn, null, pages])
  expect(roomMeanwhile).toBe('')
})
