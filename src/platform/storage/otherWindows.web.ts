import { getUserId } from '@protocol/rules/roomRoles'
import { tabPrefix } from './tabPerson'

/** All windows of a browser share one session. Where it ends in another, nothing of it may stay on show here. */
export function followOtherWindows(): void {
  addEventListener('storage', ({ key, oldValue, newValue }) => {
    const before = key === `${tabPrefix}user` ? idIn(oldValue) : ''
    // Where nobody was signed in, a newcomer may be filling in their profile.
    if (before && before !== idIn(newValue)) location.reload()
  })
}

function idIn(user: string | null): string {
  try {
    return getUserId(JSON.parse(user ?? 'null'))
  } catch {
    return ''
  }
}
