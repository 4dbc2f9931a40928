import type { SupportSession } from '@protocol/support'
import { StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { CountBadge } from '@/ui/CountBadge'
import { StatusPill } from '@/ui/StatusPill'
import { palette, typography } from '@/ui/theme'
import { StaffRow } from '../StaffRow'
import { sessionTexts, staffTone, waitsLong } from './sessionTexts'

/** Somebody's chat with support, as the staff see it. A press opens it. */
export function SessionRow({ session, now }: { session: SupportSession; now: number }) {
  const { name, preview, id, age, marks, stage } = sessionTexts(session, now)
  return (
    <StaffRow
      title={name}
      text={preview}
      details={
        <>
          {id}
          {age && ' · '}
          <Text style={waitsLong(session, now) && styles.long}>{age}</Text>
          {marks && ` · ${marks}`}
        </>
      }
      state={
        <>
          <StatusPill isOutlined label={stage} tone={staffTone(session.stage)} />
          <CountBadge count={session.unread ?? 0} />
        </>
      }
      onPress={() => go('SupportStaffChat', { sessionId: session._id })}
    />
  )
}

const styles = StyleSheet.create({ long: { fontWeight: typography.weight.bold, color: palette.amber.base } })
