import type { DealerHold } from '@protocol/staffQueues'
import { skipToken, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { queryClient } from '@/core/queryClient'
import { fieldsOf, recordsIn, textIn } from '@/core/records'
import { colors, spacing, typography } from '@/ui/theme'
import { staffApproveDealerHold, staffDealerHolds, staffRejectDealerHold } from '../../ownerApi'
import { type Decision, useDecisions } from '../../useDecisions'
import { type Queue, refreshQueues, StaffQueue } from '../StaffQueue'
import { HoldCard } from './HoldCard'
import { blockOf, fmt, who } from './holdTexts'

const EVERY_MS = 30_000
const HOLDS = 'holds'

type Totals = { count?: number; usd?: number }
const totalsKey = ['staffHoldTotals']

async function loadHolds(): Promise<DealerHold[]> {
  const { holds, pending } = await staffDealerHolds()
  queryClient.setQueryData<Totals>(totalsKey, pending ?? {})
  return recordsIn(holds) as DealerHold[]
}

/** Beans on their way to dealers, which the owner looks at first. */
export function StaffDealerApprovalsTab() {
  const desk = useDecisions(() => refreshQueues(HOLDS))
  const { data: totals } = useQuery<Totals>({ queryKey: totalsKey, queryFn: skipToken })
  // Whose next transfers need no question. Stays with the hold, whatever loads meanwhile.
  const [trusted, setTrusted] = useState<Record<string, boolean>>({})
  const isLocked = desk.busyId !== null

  const holds: Queue<DealerHold> = {
    key: HOLDS,
    title: 'Satıcı Onayı',
    icon: 'hourglass-outline',
    empty: 'Onay bekleyen satıcı gönderimi yok.',
    load: loadHolds,
    everyMs: EVERY_MS,
    idOf: ({ id }) => id,
    card: (hold) => (
      <HoldCard
        hold={hold}
        isTrusted={trusted[hold.id] === true}
        onTrust={isLocked ? undefined : (isTrusted) => setTrusted({ ...trusted, [hold.id]: isTrusted })}
      />
    ),
    decisions: (hold) => decisionsOn(hold, trusted[hold.id] === true),
  }
  return (
    <StaffQueue
      queue={holds}
      look="list"
      desk={desk}
      header={
        totals?.count ? (
          <Text style={styles.totals}>
            Bekleyen: {totals.count} gönderim · {fmt(totals.usd)} fasulye
          </Text>
        ) : null
      }
    />
  )
}

/** None while it is being carried out. */
function decisionsOn(hold: DealerHold, isTrusted: boolean): readonly Decision<DealerHold>[] {
  if (hold.status === 'processing') return []
  const isClosed = hold.status !== 'pending'
  return [
    {
      label: 'Onayla',
      icon: 'checkmark',
      tone: 'success',
      isOff: isClosed || blockOf(hold) !== undefined,
      ask: ({ user, dealer, amount }) => ({
        title: isTrusted ? 'Onayla ve güvenilir yap' : 'Gönderimi onayla',
        message: [
          `${who(user)} → ${who(dealer)}`,
          `${fmt(amount)} fasulye satıcıya geçecek.`,
          ...(isTrusted
            ? ['', 'Bu kullanıcı GÜVENİLİR olacak: sonraki gönderimleri sana sorulmadan anında geçer.']
            : []),
        ].join('\n'),
        icon: 'checkmark-circle-outline',
        iconColor: colors.success,
        yes: 'Onayla',
      }),
      send: ({ id }) => staffApproveDealerHold(id, isTrusted),
      done: (answer) => textIn(fieldsOf(answer), 'message') || 'Onaylandı',
    },
    {
      label: 'Reddet',
      icon: 'close',
      tone: 'danger',
      isOff: isClosed,
      yes: 'Reddet ve iade et',
      reason: 'Neden (isteğe bağlı; yazarsan kullanıcıya gider)',
      send: ({ id }, reason) => staffRejectDealerHold(id, reason),
      done: (answer) => textIn(fieldsOf(answer), 'message') || 'Reddedildi, tutar iade edildi',
    },
  ]
}

const styles = StyleSheet.create({
  totals: { ...typography.body, paddingTop: spacing.xs, fontWeight: typography.weight.semibold, color: colors.warning },
})
