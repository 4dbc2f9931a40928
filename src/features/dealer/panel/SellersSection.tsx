import type { DealerSeller } from '@protocol/dealer'
import { useQuery } from '@tanstack/react-query'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { RowButton } from '@/ui/lists/RequestRow'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { fmtCoins } from '../coinTexts'
import { removeDealerSeller } from '../dealerApi'
import { reloadDealer, sellersQuery } from '../dealerQueries'
import { CoinSum } from '../ledger/CoinSum'
import { errMsg } from './sellerErrors'

const USUAL_MAX = 3

const nameOf = ({ user }: DealerSeller): string => user?.username || (user?.playerId ?? '')

/** People who sell the dealer's coins. */
export function SellersSection() {
  const t = useText('screens')
  const query = useQuery(sellersQuery)
  const sellers = recordsIn(query.data?.sellers)
  const max = query.data?.max ?? USUAL_MAX

  return (
    <Section
      title={`${t('creatorHub.coinDealer.sellers.title')} ${sellers.length}/${max}`}
      action={
        sellers.length < max && <RowButton label={t('creatorHub.coinDealer.sellers.add')} onPress={() => edit(null)} />
      }
    >
      <Text style={styles.text}>{t('creatorHub.coinDealer.sellers.sub')}</Text>
      {!query.data && <StateView query={query} />}
      {query.data && sellers.length === 0 && (
        <Text style={styles.none}>{t('creatorHub.coinDealer.sellers.empty')}</Text>
      )}
      {sellers.map((seller, i) => (
        <SellerRow key={seller.user?._id ?? i} seller={seller} />
      ))}
    </Section>
  )
}

function SellerRow({ seller }: { seller: DealerSeller }) {
  const t = useText('screens')
  const { run, busy } = useAction({
    ask: {
      title: t('creatorHub.coinDealer.sellers.removeTitle'),
      message: t('creatorHub.coinDealer.sellers.removeMsg', { name: nameOf(seller) }),
      icon: 'person-remove-outline',
      iconColor: colors.error,
      yes: t('creatorHub.coinDealer.sellers.remove'),
      danger: true,
    },
    send: () => removeDealerSeller(seller.user?._id ?? ''),
    refresh: () => reloadDealer('sellers'),
    failed: (error) => dialog.tell({ title: t('common:messages.error'), message: errMsg(error), tone: 'error' }),
  })
  return (
    <View style={styles.row}>
      <Avatar uri={seller.user?.avatar} name={seller.user?.username || t('common:user')} size={42} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {seller.user?.username || '—'}
        </Text>
        <Text style={styles.text}>ID {seller.user?.playerId}</Text>
        <Sales seller={seller} />
      </View>
      {busy ? (
        <ActivityIndicator color={colors.error} />
      ) : (
        <>
          <IconButton
            isPlain
            icon="create-outline"
            label={`${t('common:buttons.edit')}: ${nameOf(seller)}`}
            onPress={() => edit(seller)}
          />
          <IconButton
            isPlain
            icon="trash-outline"
            color={colors.error}
            label={`${t('creatorHub.coinDealer.sellers.remove')}: ${nameOf(seller)}`}
            onPress={run}
          />
        </>
      )}
    </View>
  )
}

const edit = (seller: DealerSeller | null) =>
  askOnSheet<DealerSeller | null, true>(async () => (await import('./SellerSheet')).SellerSheet, seller)

function Sales({ seller: { todaySold, dailyLimit, totalSold } }: { seller: DealerSeller }) {
  const t = useText('screens')
  return (
    <Text style={styles.text}>
      {t('creatorHub.coinDealer.sellers.today')}: {fmtCoins(todaySold)}
      {dailyLimit ? ` / ${fmtCoins(dailyLimit)}` : ''} <CoinIcon size={11} />
      {'  ·  '}
      {t('creatorHub.coinDealer.sellers.total')}:{'\u00A0'}
      <CoinSum coins={totalSold} size={11} />
    </Text>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xs },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  none: { ...typography.body, paddingVertical: spacing.md, textAlign: 'center', color: colors.textMuted },
})
