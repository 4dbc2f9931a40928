import type { CommissionRange, MemberKind } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { RowButton } from '@/ui/lists/RequestRow'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { spacing } from '@/ui/theme'
import { membersQuery, reloadAgency } from './agencyQueries'
import { inviteToAgency } from './inviteToAgency'
import { MemberRow } from './MemberRow'
import { OpenRequests } from './OpenRequests'

type AgencyMembersProps = { range: CommissionRange; kind: MemberKind; onKind: (kind: MemberKind) => void }

/** Who talks for the agency, and who finds them. */
export function AgencyMembers({ range, kind, onKind }: AgencyMembersProps) {
  const t = useText('screens')
  const query = useQuery(membersQuery(kind))
  return (
    <>
      <View style={styles.head}>
        <View style={styles.kinds}>
          <Tabs
            isInset
            look="chips"
            items={[
              { key: 'broadcaster', icon: 'mic-outline', label: t('creatorHub.agencyOwner.broadcastersMemberType') },
              { key: 'assistant', icon: 'people-outline', label: t('creatorHub.agencyOwner.assistantsMemberType') },
            ]}
            value={kind}
            onChange={onKind}
          />
        </View>
        <RowButton label={t('creatorHub.agencyOwner.invite')} onPress={() => inviteToAgency(kind)} />
      </View>
      <PagedList
        key={kind}
        list={{ ...wholeList(query.data, query, ({ _id }) => _id), refresh: async () => void (await reloadAgency()) }}
        header={
          kind === 'broadcaster' && (
            <View style={styles.requests}>
              <OpenRequests />
            </View>
          )
        }
        renderItem={(member) => <MemberRow member={member} kind={kind} range={range} />}
        texts={{ failed: t('creatorHub.agencyOwner.failedLoadMembers') }}
        empty={
          <StateView
            icon="people-outline"
            title={t(`creatorHub.agencyOwner.${kind === 'broadcaster' ? 'noBroadcastersYet' : 'noAssistantsYet'}`)}
          />
        }
      />
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingRight: spacing.lg },
  kinds: { flex: 1 },
  requests: { marginHorizontal: spacing.lg, marginTop: spacing.sm },
})
