import { tabPrefix } from './tabPerson'

/** Whoever is signed in has one of these, also before their profile is complete. Only the end of a session removes them. */
const signs = [`${tabPrefix}accessToken`, `${tabPrefix}user`]

/** All windows of a browser share one session. Where it ends in another, nothing of it may stay on show here. */
export function followOtherWindows(): void {
  addEventListener('storage', ({ key, newValue }) => {
    if (key && signs.includes(key) && newValue === null) location.reload()
  })
}
