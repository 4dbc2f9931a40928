import { afterEach, expect, test, vi } from 'vitest'
import { setSession } from '@/core/session'
import { enterRoom, exitRoomAtOnce } from './roomVisit'
import { unlessMoved } from './unlessMoved'

const navigation = vi.hoisted(() => ({ page: 'Home' }))
vi.mock('@/core/pages/navigation', () => ({
  navigationRef: { isReady: () => true, getCurrentRoute: () => ({ key: navigation.page }) },
}))
vi.stubGlobal('localStorage', { getItem: () => null, setItem() {}, removeItem() {} })

afterEach(() => {
  exitRoomAtOnce()
  navigation.page = 'Home'
})

test.each<[string, () => unknown]>([
  ['another page', () => Object.assign(navigation, { page: 'Search' })],
  ['a room', () => enterRoom('A')],
  ['another account', () => setSession({ tokens: { accessToken: 'a' }, user: { _id: 'can' } } as never)],
])('whoever went to %s meanwhile is left alone by answers and failures', async (_name, move) => {
  for (const end of [() => Promise.resolve('answer'), () => Promise.reject(new Error('refused'))]) {
    const wait = unlessMoved(() => new Promise((resolve) => setTimeout(resolve)).then(end))
    await move()
    await expect(wait).rejects.toMatchObject({ kind: 'cancelled' })
    exitRoomAtOnce()
    navigation.page = 'Home'
  }
})

test('whoever stayed gets the answer, or the failure', async () => {
  await expect(unlessMoved(async () => 'answer')).resolves.toBe('answer')
  await expect(unlessMoved(() => Promise.reject(new Error('refused')))).rejects.toThrow('refused')
})
