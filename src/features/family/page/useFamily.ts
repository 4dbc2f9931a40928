import type { Family, FamilyMember } from '@protocol/family'
import { familyRights } from '@protocol/rules/familyRights'
import { useQuery } from '@tanstack/react-query'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { readAnew } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { saysGone, stillThere } from '@/core/stillThere'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { useSeen } from '@/ui/useSeen'
import { getFamilyBattle, getFamilyDetail } from '../familyApi'
import { roleRank } from '../familyRoles'
import { renewMyFamily, useMyFamily } from '../useMyFamily'
import type { FamilyAction, FamilyPage } from './familyPage'

/** Family and battle come and stay together: half of an older state would offer the wrong buttons. */
async function loadFamily(familyId: string) {
  const [detail, battle] = await Promise.all([getFamilyDetail(familyId), getFamilyBattle(familyId)])
  return { family: detail?.family ?? null, members: inOrder(detail?.members), battle }
}

const inOrder = (members: readonly FamilyMember[] | undefined): FamilyMember[] =>
  recordsIn(members).sort((a, b) => roleRank(a.role) - roleRank(b.role))

/** Nothing tells of the points of a battle. */
const POINTS_MS = 20_000

/** A family as its page shows it. There is no `page` while it loads, nor for a family that isn't there. */
export function useFamily(familyId: string) {
  const isSeen = useSeen()
  const query = useQuery({
    queryKey: ['familyPage', familyId],
    queryFn: () => loadFamily(familyId),
    refetchInterval: ({ state }) => isSeen && state.data?.battle?.status === 'active' && POINTS_MS,
  })
  const own = useMyFamily()
  const viewerId = useSessionUser((user) => user?._id ?? '')

  const reload = async () => {
    const [isRead] = await Promise.all([readAnew([['familyPage', familyId]]), renewMyFamily()])
    return isRead
  }
  // Whoever has been removed would still be offered what members do. Their own family is renewed by itself.
  useSocketEvents({
    'family:membership_ended': (event) => {
      if (String(event.familyId) === familyId) void query.refetch()
    },
  })
  const { run, busy } = useRunner(reload)

  const { family, members = [], battle = null } = stillThere(query) ?? {}
  // With the own family an invitation appears, which would move the tabs away from under a finger.
  if (!family || own.isPending) return { query, isGone: isGone(query), page: null }

  const managed = familyRights(own.data?.membership?.role).manage ? own.data?.family : null
  const page: FamilyPage = {
    familyId,
    family,
    members,
    viewerId,
    viewerRole: members.find(({ user }) => String(user?._id) === viewerId)?.role,
    isFree: !own.data?.family,
    battle,
    managedFamilyId: managed?._id,
    isBusy: busy,
    run,
    reload,
  }
  return { query, isGone: false, page }
}

type Answer = { data?: { family: Family | null }; error: unknown; isFetching: boolean }

/** The server says that there is no such family. Anything else may be different the next time. */
const isGone = ({ data, error, isFetching }: Answer): boolean =>
  saysGone(error) || (!isFetching && data?.family === null)

/** One action at a time for the whole page, and all of it anew before anybody reads how it went. */
function useRunner(refresh: () => Promise<boolean>) {
  const t = useText('common')
  return useAction<FamilyAction>({
    ask: ({ ask }) => ask ?? null,
    send: ({ send }) => send(),
    refresh,
    done: (_answer, { done }) => done && dialog.tell({ title: t('status.success'), message: done, tone: 'success' }),
    failed: (error) => dialog.fail(error, { title: t('status.error'), icon: 'alert-circle-outline' }),
  })
}
