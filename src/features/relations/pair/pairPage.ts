import type { RelationshipDetail, RelationType } from '@protocol/relations'
import { knownNumber, numberOf } from '@/core/records'
import { coupleTypes } from '../coupleTypes'

/** "open": the viewer can ask. "sent": they have asked. "received": the other one has. */
export type Invitation = 'open' | 'sent' | 'received'

/** How the couple stands to the viewer's own profile. "replace": it shows another couple. */
export type OnProfile = 'bound' | 'replace' | 'add' | 'locked'

const pending: Partial<Record<string, Invitation>> = { pending_sent: 'sent', pending_received: 'received' }

/** From which level on two people can ask each other to be a couple. */
export const inviteLevelOf = (detail: RelationshipDetail | undefined): number => detail?.cpInviteLevel || 3

/** What the page of the viewer and that person shows and offers. */
export function pairPage(userId: string, detail: RelationshipDetail) {
  const status = detail.status || 'none'
  const level = Number(detail.level) || 1
  const points = numberOf(detail.points)
  const inviteLevel = inviteLevelOf(detail)
  const bindLevel = detail.bindLevel || 4
  const canAsk = status === 'none' && level >= inviteLevel
  const next = numberOf(detail.nextThreshold) || null
  const isBonded = status === 'bonded'
  return {
    isBonded,
    /** False: the service says nothing of their level. Then they are on the first, and nowhere near the highest. */
    isLevelKnown: knownNumber(detail.level) !== undefined,
    level,
    points,
    /** Null on the highest level. */
    next,
    percent: percentDone(points, numberOf(detail.thresholds?.find((step) => step.level === level)?.min), next),
    inviteLevel,
    bindLevel,
    /** The level would allow it, whatever they are to each other. */
    isUnlocked: level >= inviteLevel,
    canAsk,
    invitation: canAsk ? 'open' : (pending[status] ?? null),
    onProfile: profileOf(userId, detail, level >= bindLevel),
    // Couples have no limit.
    isCapped: !isBonded && detail.heatCapped === true,
  }
}

export type PairView = ReturnType<typeof pairPage>

function percentDone(points: number, from: number, next: number | null): number {
  if (next === null || next <= from) return 100
  return Math.min(100, Math.max(0, Math.round(((points - from) / (next - from)) * 100)))
}

function profileOf(userId: string, { profileBound, myProfilePartner }: RelationshipDetail, isOpen: boolean): OnProfile {
  if (profileBound) return 'bound'
  if (!isOpen) return 'locked'
  return myProfilePartner?._id && myProfilePartner._id !== userId ? 'replace' : 'add'
}

/** What the two can be to each other. */
export const typesIn = ({ relationTypes }: RelationshipDetail): readonly RelationType[] =>
  relationTypes?.length ? relationTypes : coupleTypes.map((key) => ({ key }))
