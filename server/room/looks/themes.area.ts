/*
 * Changes the look of a room for its owners. The body picks the source: a theme from the mall, an
 * uploaded background, or null for the usual look. Each source is checked against the user who
 * asks and turned into a RoomTheme, which changeTheme stores and tells the room.
 */
import type { SessionUser } from '@protocol/auth'
import type { RoomTheme } from '@protocol/room'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { usable } from '../../mall/holdings'
import { findOwned } from '../owners'
import { backgroundsOf } from './backgrounds'
import { changeTheme } from './themes'

/** What a room looks like. */
export const area: Area = (service) => {
  const { clock, db, route } = service

  function bought(user: SessionUser, id: string): RoomTheme {
    const theme = usable(db, user._id, 'theme', id, clock.now())
    if (!theme) return refuse('THEME_NOT_OWNED', 'This theme is not yours, or has run out.', 403)
    const { _id, name, imageUrl, animationUrl = null } = theme
    return { _id, name, imageUrl, animationUrl }
  }
  function uploaded(user: SessionUser, id: string): RoomTheme {
    // Pending and refused backgrounds are turned down just like unknown IDs.
    const own = backgroundsOf(db, user).find(({ _id, status }) => _id === id && status === 'approved')
    if (!own) return refuse('THEME_NOT_OWNED', 'This background is not approved.', 403)
    return { _id: own._id, name: 'Custom', imageUrl: own.imageUrl, animationUrl: null }
  }

  route('PUT /voice/rooms/:id/theme', ({ user, params, body }) => {
    const room = findOwned(db, params.id, user)
    // The key alone decides: with customThemeId in the body, themeId is not read. The last
    // argument makes changeTheme keep the image as ownBackground and clear the theme.
    if ('customThemeId' in body) changeTheme(service, room, uploaded(user, body.customThemeId), true)
    else changeTheme(service, room, body.themeId === null ? null : bought(user, body.themeId))
  })
}
