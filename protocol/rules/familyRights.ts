/** "apply": somebody whose application is open, and who stands among the members until it is answered. */
export type FamilyRole = 'patriarch' | 'admin' | 'member' | 'apply'

type Role = FamilyRole | (string & {}) | null | undefined

export type FamilyRights = {
  /** Applications and battles. */
  manage: boolean
  /** Emblem, name and announcement. */
  edit: boolean
  apply: boolean
  leave: boolean
  seeTasks: boolean
  /** The rest is done to the other one. */
  promote: boolean
  demote: boolean
  kick: boolean
}

const isOneOf = (role: Role, ...roles: FamilyRole[]) => roles.includes(role as FamilyRole)

/**
 * What somebody may do in a family, and to somebody of the role `targetRole` there; nobody does anything to themselves.
 * A viewer without a role stands outside. Asked by every surface, and by the server.
 */
export function familyRights(viewerRole: Role, targetRole?: Role): FamilyRights {
  const leads = viewerRole === 'patriarch'
  return {
    manage: isOneOf(viewerRole, 'patriarch', 'admin'),
    edit: leads,
    apply: !viewerRole,
    leave: isOneOf(viewerRole, 'admin', 'member'),
    seeTasks: isOneOf(viewerRole, 'patriarch', 'admin', 'member'),
    promote: leads && targetRole === 'member',
    demote: leads && targetRole === 'admin',
    kick: !!targetRole && targetRole !== 'patriarch' && (leads || (viewerRole === 'admin' && targetRole !== 'admin')),
  }
}
