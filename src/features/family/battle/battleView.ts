import type { FamilyBattle } from '@protocol/family'
import { familyRights } from '@protocol/rules/familyRights'

type Viewed = {
  battle: FamilyBattle | null
  /** The family whose page it is. */
  familyId: string
  viewerRole: string | undefined
  managedFamilyId: string | undefined
}

export type BattleView = {
  /** How far the battle is; null where none is shown. */
  phase: 'pending' | 'active' | 'finished' | null
  /** What the viewer may do with an invitation. */
  buttons: 'answer' | 'cancel' | null
  winner: 'A' | 'B' | null
  /** Said below a battle that is over. */
  result: 'won' | 'draw' | null
  /** The viewer may send their own family against this one. */
  canInvite: boolean
}

/** What a family's page shows of its battle, and to whom. */
export function battleView({ battle, familyId, viewerRole, managedFamilyId }: Viewed): BattleView {
  const { _id, status, familyA, familyB, winner } = battle ?? {}
  const isOpen = status === 'pending' || status === 'active'
  // An invitation without an id can't be answered.
  const canAct = status === 'pending' && Boolean(_id) && familyRights(viewerRole).manage
  const isGuest = Boolean(managedFamilyId) && managedFamilyId !== familyId && !viewerRole
  return {
    phase: isOpen ? status : !battle || status === 'cancelled' || status === 'declined' ? null : 'finished',
    buttons: canAct ? (familyB === familyId ? 'answer' : 'cancel') : null,
    winner: !winner ? null : winner === familyA ? 'A' : winner === familyB ? 'B' : null,
    result: status !== 'finished' ? null : winner ? 'won' : 'draw',
    canInvite: isGuest && !isOpen,
  }
}
