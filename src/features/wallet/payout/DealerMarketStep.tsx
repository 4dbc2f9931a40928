import type { Dealer } from '@protocol/dealer'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { toPerson } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { plainText } from '@/ui/text/plainText'
import { colors, spacing, typography } from '@/ui/theme'
import { getMarket } from '../economyApi'

type DealerMarketStepProps = { search: string; onSearch: (text: string) => void; onChoose: (dealerId: string) => void }

/** Whoever sells coins also takes beans. */
export function DealerMarketStep({ search, onSearch, onChoose }: DealerMarketStepProps) {
  const t = useText('screens')
  const query = useQuery({ queryKey: ['dealers'], queryFn: loadDealers })
  const wanted = plainText(search)
  const found = query.data?.filter(({ username }) => plainText(username ?? '').includes(wanted))
  return (
    <>
      <View style={styles.search}>
        <FormField kind="search" placeholder={t('withdraw.searchDealers')} value={search} onChange={onSearch} />
      </View>
      <PagedList
        list={wholeList(found, query, idOf)}
        renderItem={(dealer) => <DealerRow dealer={dealer} onPress={() => onChoose(dealer._id)} />}
        empty={<StateView icon="storefront-outline" title={t('withdraw.noDealers')} />}
      />
    </>
  )
}

const idOf = ({ _id }: Dealer) => _id

/** Whose packages are on the market, the most popular first. */
async function loadDealers(): Promise<Dealer[]> {
  const { packages } = (await getMarket({ page: 1, limit: 50 })) ?? {}
  const dealers = recordsIn(packages).flatMap(({ dealer }) => (dealer?._id ? [dealer] : []))
  return dealers.filter(({ _id }, i) => dealers.findIndex((other) => other._id === _id) === i)
}

function DealerRow({ dealer, onPress }: { dealer: Dealer; onPress: () => void }) {
  const t = useText('screens')
  const { username = '', coindealerInfo } = dealer
  return (
    <UserRow
      person={toPerson({ ...dealer, username: username || t('common:user') }, { byName: true })}
      size={46}
      line2={<Text style={styles.handle}>@{username}</Text>}
      right={
        <>
          {coindealerInfo?.isVerified && (
            <StatusPill isOutlined tone="success" icon="checkmark-circle" label={t('withdraw.verified')} />
          )}
          <Icon name="chevron-forward" size={18} color={colors.textMuted} />
        </>
      }
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  handle: { ...typography.sm, color: colors.textSecondary },
})
