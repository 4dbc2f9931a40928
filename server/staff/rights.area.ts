import { ALL_STAFF_AREAS } from '@protocol/rules/staffRights'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'

const roles = ['moderator', 'admin', 'user'] as const

/** The right to look after order in every room, beside the areas. */
const known = [...ALL_STAFF_AREAS, 'security_guard']

/** What somebody may do as staff. Apps know of it from the next sign-in. */
export const area: Area = ({ control }) =>
  control.add({
    area: 'Staff',
    label: 'Rights of staff',
    // 0 days: any ban. Without areas, admins have all of them.
    fields: () => ({
      ...{ role: roles, areas: 'rooms reports security_guard', maxBanDays: 0 },
      ...{ isSecurity: false, isOwner: false },
    }),
    runFor(user, { role, areas, maxBanDays, isSecurity, isOwner }) {
      const listed = areas.split(/[\s,]+/).filter(Boolean)
      const unknown = listed.filter((name) => !known.includes(name))
      if (unknown.length > 0) refuse('NO_AREA', `Unknown: ${unknown.join(', ')}. There are: ${known.join(', ')}.`)
      user.role = role
      user.moderatorPermissions = listed
      user.maxBanDays = maxBanDays
      user.roomSecurity = { enabled: isSecurity }
      user.canDeviceBan = isOwner
    },
  })
