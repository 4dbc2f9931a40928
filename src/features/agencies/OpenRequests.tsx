import { useQuery } from '@tanstack/react-query'
import { useText } from '@/i18n/useText'
import { Outdated } from '@/ui/lists/Outdated'
import { MovingRows, RowPlace } from '@/ui/lists/RowPlace'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { incomingQuery, membersQuery } from './agencyQueries'
import { ContractWish } from './ContractWish'
import { IncomingRequest } from './IncomingRequest'

/**
 * What waits for the owner's word: who wants to join, and who wants another contract.
 * A failed load never reads as if nobody did.
 */
export function OpenRequests() {
  const t = useText('screens')
  const query = useQuery(incomingQuery)
  const { data: members = [] } = useQuery(membersQuery('broadcaster'))
  const wishes = members.filter(({ contractChange }) => contractChange?.requestedBy === 'broadcaster')
  const { data, error, errorUpdateCount } = query
  const hasFailed = data ? error !== null : errorUpdateCount > 0
  const count = wishes.length + (data?.length ?? 0)
  const requests = [
    ...(data ?? []).map((transfer) => <IncomingRequest key={transfer._id} transfer={transfer} />),
    ...wishes.map((member) => <ContractWish key={member._id} member={member} />),
  ]
  return (
    <MovingRows count={count}>
      {(count > 0 || hasFailed) && (
        <Section
          icon="hourglass-outline"
          title={count > 0 ? t('friendRequest.pendingCount', { count }) : t('common:status.pending')}
        >
          {hasFailed && (data ? <Outdated query={query} /> : <StateView query={query} />)}
          {requests.map((request, i) => (
            <RowPlace key={request.key} value={i}>
              {request}
            </RowPlace>
          ))}
        </Section>
      )}
    </MovingRows>
  )
}
