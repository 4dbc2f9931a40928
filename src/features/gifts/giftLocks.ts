import type { GiftItem } from '@protocol/gifts'
import { useQueries } from '@tanstack/react-query'
import { numberOf } from '@/core/records'
import { getPairGuardians } from '@/features/relations/guardianApi'
import { tierNameTr } from '@/features/relations/guardianNames'
import { getPairStatus } from '@/features/relations/relationsApi'
import { i18n } from '@/i18n/i18n'

/** What there is between the viewer and somebody else: levels of a couple and of guardians, 0 for none. */
export type Bond = { cp: number; guard: number }

/** By user. Nothing is known of those who are missing. */
export type Bonds = ReadonlyMap<string, Bond>

const FRESH_MS = 60_000
/** For a whole room: the first of them who may not get a gift decides. */
const MAX_ASKED = 20

/** Only for couples, or for guardians. */
export const isLockedGift = ({ cpLevelRequired = 0, guardLevelRequired = 0 }: GiftItem): boolean =>
  cpLevelRequired > 0 || guardLevelRequired > 0

const t = i18n.bind('liveRoom')

/** Why they can't be given this, in words. Who isn't known yet doesn't stand in the way: the server decides. */
export function lockReason(gift: GiftItem, recipientIds: readonly string[], bonds: Bonds): string | null {
  const { cpLevelRequired: level = 0, guardLevelRequired: tier = 0 } = gift
  for (const id of recipientIds) {
    const { cp, guard } = bonds.get(id) ?? { cp: level, guard: tier }
    if (cp < level) return t('gift.cpLockTip', { level })
    if (guard < tier) return t('gift.guardLockTip', { tier: (say) => tierNameTr(say, tier) })
  }
  return null
}

/** Nobody may learn from a gift who hides: for them everything is locked, and nothing is asked. */
const HIDDEN: Bond = { cp: 0, guard: 0 }

/** How the chosen ones stand to the viewer. Asked only while a list with locked gifts shows. */
export function useBonds(
  recipientIds: readonly string[],
  isHidden: (userId: string) => boolean,
  isNeeded: boolean,
): Bonds {
  const asked = recipientIds.slice(0, MAX_ASKED)
  const answers = useQueries({
    queries: asked.map((userId) => ({
      queryKey: ['relations', 'bond', userId],
      queryFn: () => readBond(userId),
      enabled: isNeeded && !isHidden(userId),
      staleTime: FRESH_MS,
      gcTime: FRESH_MS,
    })),
  })
  const known = asked.map((userId, i) => [userId, isHidden(userId) ? HIDDEN : answers[i]?.data] as const)
  return new Map(known.flatMap(([userId, bond]) => (bond ? [[userId, bond]] : [])))
}

/** When one of the two answers is missing, it counts as none. */
async function readBond(userId: string): Promise<Bond> {
  const [couple, guardians] = await Promise.allSettled([getPairStatus(userId), getPairGuardians(userId)])
  if (couple.status === 'rejected' && guardians.status === 'rejected') throw couple.reason
  return bondOf(answerOf(couple), answerOf(guardians))
}

const answerOf = <Value>(result: PromiseSettledResult<Value>) =>
  result.status === 'fulfilled' ? result.value : undefined

type Couple = { status?: string; level?: unknown }
type Guardian = { status?: string; relateLevel?: unknown }

/** Only what both have agreed to counts. */
export function bondOf(couple: Couple = {}, guardians: readonly Guardian[] = []): Bond {
  const tiers = guardians.filter(({ status }) => status === 'active').map(({ relateLevel }) => numberOf(relateLevel))
  return { cp: couple.status === 'bonded' ? numberOf(couple.level) : 0, guard: Math.max(0, ...tiers) }
}
