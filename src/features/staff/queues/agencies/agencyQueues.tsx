import type { PendingInvitation, StaffTransfer } from '@protocol/staffQueues'
import { knownNumber } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import { nameOf } from '../../staffText'
import { CardLines } from '../CardLines'
import { staffDecideInvitation, staffDecideTransfer, staffGetPendingInvitations, staffGetTransfers } from '../queuesApi'
import type { Queue } from '../StaffQueue'
import { sure, verdicts } from '../verdicts'
import { isAbnormal, routeOf, TransferCard } from './TransferCard'

const empty = 'Bekleyen yok'

export const invitations: Queue<PendingInvitation> = {
  key: 'invitations',
  title: 'Bekleyen Davetler',
  icon: 'mail-outline',
  empty,
  load: staffGetPendingInvitations,
  card: ({ agency, agencyName, invitedUser, invitationType, commissionShare, createdAt }) => (
    <CardLines
      title={isolate(agency?.name || agencyName || '—') + (invitedUser ? ` → ${isolate(nameOf(invitedUser))}` : '')}
      time={createdAt}
      text={
        (invitationType === 'broadcaster' ? 'Yayıncı' : 'Asistan') +
        (knownNumber(commissionShare) !== undefined ? ` · %${commissionShare} komisyon` : '')
      }
    />
  ),
  decisions: verdicts(
    staffDecideInvitation,
    { title: 'Daveti onayla', message: 'Davet onaylansın mı?', done: 'Davet onaylandı' },
    { title: 'Daveti reddet', message: 'Davet reddedilsin mi?', done: 'Davet reddedildi' },
  ),
}

const [approve, reject] = verdicts<StaffTransfer>(
  staffDecideTransfer,
  { title: 'Transferi onayla', message: '', done: 'Transfer onaylandı' },
  { title: 'Transferi reddet', message: 'Transfer reddedilsin mi?', done: 'Transfer reddedildi' },
)

export const transfers: Queue<StaffTransfer> = {
  key: 'transfers',
  title: 'Bekleyen Transferler',
  icon: 'swap-horizontal-outline',
  empty,
  load: async () => (await staffGetTransfers()).filter(transferActionable),
  card: (transfer) => <TransferCard transfer={transfer} />,
  isOdd: isAbnormal,
  decisions: [{ ...approve, ask: askToMove }, reject],
}

/** All others wait for somebody else. */
const transferActionable = ({ status }: StaffTransfer) => status === 'pending_admin'

function askToMove(transfer: StaffTransfer) {
  const who = `${isolate(nameOf(transfer.broadcaster))}: ${routeOf(transfer)}`
  return isAbnormal(transfer)
    ? sure('⚠︎ ANORMAL transfer', `${who}\nSahip ONAYLAMADI.`, true)
    : sure('Transferi onayla', `${who}\nAjans sahibi onayından geçti.`)
}
