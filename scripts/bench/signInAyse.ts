import type { Page } from 'playwright-core'
import { SAMPLE_PASSWORD } from '../../server/people/samplePeople'

/** Stores a session as the app does, so that it starts with its tabs. */
async function storeSession(emailOrPhone: string, password: string) {
  const answer = await fetch('/api/v1/auth/login', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ emailOrPhone, password }),
  })
  const { tokens, user } = (await answer.json()).data
  localStorage.setItem('accessToken', tokens.accessToken)
  localStorage.setItem('refreshToken', tokens.refreshToken)
  localStorage.setItem('user', JSON.stringify(user))
}

/** As a text: the compiler marks functions by a helper that the page lacks. */
export const signIn = (page: Page, name: string): Promise<void> =>
  page.evaluate(`(${storeSession})('${name}@example.com', '${SAMPLE_PASSWORD}')`)

export const signInAyse = (page: Page): Promise<void> => signIn(page, 'ayse')
