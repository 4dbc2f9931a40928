import type { Supporter } from '@protocol/creator'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { keptAWhile } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import { toPerson } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { nextPage } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { getBroadcasterSupporters } from '../creatorApi'
import { thisMonth } from './steppers'

type SupportersPageProps = {
  /** '' stands for all time. A month stays chosen when the next one begins. */
  month: string
  onMonth: (month: string) => void
}

/** Who gave most, of all time or this month. */
export function SupportersPage({ month, onMonth }: SupportersPageProps) {
  const t = useText('screens')
  const now = thisMonth()
  const list = usePagedList<Supporter>({
    ...keptAWhile,
    key: ['broadcaster', 'supporters', month],
    idOf: ({ userId }) => userId,
    load: async (page = 1) => {
      const { supporters, pagination } = (await getBroadcasterSupporters(month, page)) ?? {}
      return { rows: recordsIn(supporters), next: nextPage(page, pagination) }
    },
  })
  return (
    <>
      <Tabs
        isInset
        look="chips"
        items={[
          { key: '', label: t('creatorHub.broadcaster.allTime') },
          { key: now, label: t('creatorHub.broadcaster.thisMonth') },
          ...(month && month !== now ? [{ key: month, label: dateText(`${month}-01`, 'MMM yyyy') }] : []),
        ]}
        value={month}
        onChange={onMonth}
      />
      <PagedList
        key={month}
        list={list}
        renderItem={(supporter, i) => <SupporterRow supporter={supporter} place={i + 1} />}
        header={
          list.rows.length > 0 && (
            <View style={styles.banner}>
              <Icon name="heart" size={16} color={colors.accent} />
              <Text style={styles.bannerText}>
                {t(`creatorHub.broadcaster.${month ? 'supportersInPeriod' : 'supportersEver'}`, {
                  count: list.rows.length,
                })}
              </Text>
            </View>
          )
        }
        empty={
          <StateView
            icon="heart-outline"
            title={t('creatorHub.broadcaster.noSupportersYet')}
            text={t('creatorHub.broadcaster.goLiveReceiveGifts')}
          />
        }
      />
    </>
  )
}

const medals = ['🥇', '🥈', '🥉']

function SupporterRow({ supporter, place }: { supporter: Supporter; place: number }) {
  const t = useText('screens')
  const { username = '', playerId, totalGifts, lastGiftAt, totalCoinsSpent } = supporter
  const last = dateText(lastGiftAt, 'MMM d, yyyy')
  return (
    <UserRow
      person={toPerson(supporter)}
      size={44}
      lead={<Text style={styles.place}>{medals[place - 1] ?? `#${place}`}</Text>}
      line2={
        <>
          {playerId ? (
            <Text numberOfLines={1} style={styles.text}>
              {`${isolate(`@${username}`)} · ID: ${playerId}`}
            </Text>
          ) : null}
          <Text numberOfLines={2} style={styles.text}>
            🎁 {formatNumber(totalGifts)}
            {last && ` · ${t('creatorHub.broadcaster.last')}: ${last}`}
          </Text>
        </>
      }
      right={
        <View style={styles.spent}>
          <Text style={styles.coins}>{formatNumber(totalCoinsSpent)}</Text>
          <Text style={styles.text}>
            <CoinIcon size={11} /> {t('creatorHub.broadcaster.coins')}
          </Text>
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    margin: spacing.lg,
    marginBottom: spacing.xs,
    padding: spacing.sm,
    borderRadius: radius.md,
    backgroundColor: colors.accentFade,
  },
  bannerText: { ...typography.body, color: colors.text },
  place: { ...typography.h3, minWidth: 30, textAlign: 'center', color: colors.primary },
  text: { ...typography.sm, color: colors.textSecondary },
  spent: { alignItems: 'flex-end' },
  coins: { ...typography.h3, color: colors.primary },
})
