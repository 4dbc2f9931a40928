import type { SupportStaffMember } from '@protocol/support'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { ActionList } from '@/ui/lists/ActionList'
import { StateView } from '@/ui/StateView'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { colors, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { staffListStaff, staffTransfer } from '../staffSupportApi'
import { type StaffChat, tellRefused } from './staffChat'

type ColleaguesProps = { chat: StaffChat; ownId: string; onChosen: () => void }

/** To whom a chat can be passed on. */
export function Colleagues({ chat, ownId, onChosen }: ColleaguesProps) {
  const staff = useQuery({ queryKey: ['supportStaff'], queryFn: staffListStaff })
  const transfer = useAction({
    ask: ({ username = '—' }: SupportStaffMember) => ({
      title: 'Aktar',
      message: `Sohbet ${isolate(username)} adlı temsilciye aktarılsın mı?`,
      icon: 'swap-horizontal-outline',
      iconColor: colors.primary,
      yes: 'Aktar',
      no: 'Vazgeç',
    }),
    send: (member) => staffTransfer(chat.sessionId, member._id),
    refresh: chat.thread.catchUp,
    done: onChosen,
    failed(error) {
      onChosen()
      tellRefused(error)
    },
  })
  useHoldSheet(transfer.busy)
  if (!staff.data) return <StateView query={staff} />
  const colleagues = staff.data.filter(({ _id }) => _id !== ownId)
  if (colleagues.length === 0) return <Text style={styles.none}>Aktarılabilecek temsilci yok.</Text>
  return (
    <ActionList
      items={colleagues.map((member) => ({
        label: `${member.isOnline ? '🟢' : '⚪'} ${member.username ?? '—'}`,
        text: member.role === 'admin' ? 'Admin' : 'Moderatör',
        busy: transfer.busy && transfer.arg === member,
        disabled: transfer.busy,
        run: () => transfer.run(member),
      }))}
    />
  )
}

const styles = StyleSheet.create({ none: { ...typography.bodySm, color: colors.textSecondary } })
