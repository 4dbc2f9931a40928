import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import type { RequestAction } from '@/ui/lists/RequestRow'
import { CpInviteItem } from '../CpInviteItem'
import type { Invitation, PairView } from './pairPage'
import { Section } from './Section'
import type { CoupleWish } from './useCoupleActions'

type Unanswered = Exclude<Invitation, 'received'>

type InviteSectionProps = {
  invitation: Unanswered
  page: PairView
  partner: { name: string; avatar: string | null }
  busy: boolean
  run: (wish: CoupleWish) => void
  onAsk: () => void
}

/** To ask somebody to be a couple, or to take the own question back. */
export function InviteSection({ invitation, page, partner, busy, run, onAsk }: InviteSectionProps) {
  const t = useText('screens')
  const parts: Record<Unanswered, { title: string; actions: RequestAction[] }> = {
    open: {
      title: t('cpCenter.friendSubTitle'),
      actions: [{ label: t('cpCenter.invite'), onPress: onAsk }],
    },
    sent: {
      title: t('cpUpgrade.invitePending'),
      actions: [{ label: t('cpTypeChange.withdraw'), tone: 'ghost', onPress: () => run({ kind: 'withdraw' }) }],
    },
  }
  const { title, actions } = parts[invitation]
  return (
    <Section isText title={title}>
      <CpInviteItem {...partner} sub={`LV${page.level} · ${grouped(page.points)}`} actions={actions} busy={busy} />
    </Section>
  )
}
