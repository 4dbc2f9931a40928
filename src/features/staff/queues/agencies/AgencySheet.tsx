import type { StaffAgency, StaffAgencyMember } from '@protocol/staffQueues'
import { useQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { dayTR, nameOf } from '../../staffText'
import { NOT_LOADED } from '../MissingRows'
import { staffGetAgency } from '../queuesApi'
import { memberName, termsOf } from './agencyMembers'

/** Who works for an agency. The list may only know how many they are: a failed load mustn't read as nobody. */
export function AgencySheet({
  question: listed,
  answer,
  ...sheet
}: { question: StaffAgency } & QuestionSheetProps<true>) {
  const query = useQuery({ queryKey: ['staffAgency', listed._id], queryFn: () => staffGetAgency(listed._id) })
  const agency = query.data ?? listed
  const isKnown = query.data || (query.isError && listed.broadcasters)
  return (
    <Sheet {...sheet} kind="bottom" title={agency.name || '—'} onClose={() => answer(null)}>
      {isKnown ? <Members agency={agency} /> : <StateView query={query} failed={NOT_LOADED} />}
    </Sheet>
  )
}

const Members = ({ agency: { agencyCode, owner, assistants, broadcasters } }: { agency: StaffAgency }) => (
  <>
    <Text style={styles.facts}>{`Kod: ${agencyCode || '—'} · Sahip: ${nameOf(owner)}`}</Text>
    <MemberList
      title="Asistanlar"
      none="Asistan yok"
      members={assistants}
      right={({ commissionShare = 0 }) => <StatusPill isOutlined tone="primary" label={`%${commissionShare}`} />}
    />
    <MemberList
      title="Yayıncılar"
      none="Yayıncı yok"
      members={broadcasters}
      right={({ joinedAt }) => <Text style={styles.detail}>{dayTR(joinedAt)}</Text>}
    />
  </>
)

type MemberListProps = {
  title: string
  none: string
  members: StaffAgency['assistants']
  right: (terms: StaffAgencyMember) => ReactNode
}

function MemberList({ title, none, members, right }: MemberListProps) {
  const known = (members ?? []).filter(Boolean)
  return (
    <View style={styles.list}>
      <Text role="heading" style={styles.title}>{`${title} (${known.length})`}</Text>
      {known.length === 0 && <Text style={styles.detail}>{none}</Text>}
      {known.map((member, index) => {
        const terms = termsOf(member)
        const inviter = nameOf(terms.invitedBy, '')
        return (
          <View key={index} style={styles.member}>
            <View style={styles.words}>
              <Text numberOfLines={1} style={styles.name}>
                {memberName(member)}
              </Text>
              {inviter ? <Text numberOfLines={1} style={styles.detail}>{`Bağlı: ${inviter}`}</Text> : null}
            </View>
            {right(terms)}
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  facts: { ...typography.body, color: colors.textSecondary },
  list: { marginTop: spacing.lg },
  title: { ...typography.h3, marginBottom: spacing.xs, color: colors.text },
  member: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderLight,
  },
  words: { flex: 1, paddingVertical: spacing.xs },
  name: { ...typography.body, color: colors.text },
  detail: { ...typography.sm, color: colors.textSecondary },
})
