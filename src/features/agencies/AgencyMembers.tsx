import type { CommissionRange, MemberKind } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { inSentence } from '@/i18n/inSentence'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/PagedList'
import { RowButton } from '@/ui/RequestRow'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { spacing } from '@/ui/theme'
import { wholeList } from '@/ui/wholeList'
import { membersQuery, reloadAgency } from './agencyQueries'
import { IncomingTransfers } from './IncomingTransfers'
import { inviteToAgency } from './inviteToAgency'
import { MemberRow } from './MemberRow'

/** Who talks for the agency, and who finds them. */
export function AgencyMembers({ range }: { range: CommissionRange }) {
  const t = useText('screens')
  const [kind, setKind] = useState<MemberKind>('broadcaster')
  const query = useQuery(membersQuery(kind))
  const invite = async () => {
    if (await inviteToAgency(kind)) reloadAgency('members', 'owner')
  }
  const reloadAll = async () => void (await reloadAgency('members', 'incoming'))
  const type = inSentence(t(`creatorHub.agencyOwner.${kind}InvitationType`))
  return (
    <>
      <View style={styles.head}>
        <View style={styles.kinds}>
          <Tabs
            look="chips"
            items={[
              { key: 'broadcaster', label: t('creatorHub.agencyOwner.broadcastersMemberType') },
              { key: 'assistant', label: t('creatorHub.agencyOwner.assistantsMemberType') },
            ]}
            value={kind}
            onChange={setKind}
          />
        </View>
        <RowButton label={t('creatorHub.agencyOwner.invite')} onPress={invite} />
      </View>
      <PagedList
        key={kind}
        list={{ ...wholeList(query.data, query, ({ _id }) => _id), refresh: reloadAll }}
        header={kind === 'broadcaster' && <IncomingTransfers />}
        renderItem={(member) => <MemberRow member={member} kind={kind} range={range} />}
        texts={{ failed: t('creatorHub.agencyOwner.failedLoadMembers') }}
        empty={<StateView icon="people-outline" title={t('creatorHub.agencyOwner.noMembersYet', { type })} />}
      />
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingRight: spacing.lg },
  kinds: { flex: 1 },
})
