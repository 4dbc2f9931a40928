/*
 * Ranks the people who gave the most diamonds in a room, for the last 24 hours or in total, with
 * the room's sum in the footer. Both periods have a paged list of their own, but only the one on
 * show may load. Each answer can also carry the room's total, which is held beside the live value
 * from the room store until that value moves.
 */
import type { Contribution, ContributionPeriod } from '@protocol/roomOrder'
import { getUserId } from '@protocol/rules/roomRoles'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { numberOf, recordsIn } from '@/core/records'
import { DEFAULT_AVATAR, hiddenLabelShort, hiddenNumberOf } from '@/features/people/hiddenNames'
import { toPerson } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { type RoomState, useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { getContributions } from './adminApi'

/** Who has given most in this room. */
export function DiamondContribution({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const [period, setPeriod] = useState<ContributionPeriod>('total')
  const { list, total } = useContributions(period, visible)

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      title={t('diamondContribution.title')}
      height="70%"
      scrolls={false}
      footer={
        <Text style={styles.total}>
          {t('diamondContribution.totalInRoom')}: {short(total, 'contribution')} 💎
        </Text>
      }
    >
      <View style={styles.tabs}>
        <Tabs
          value={period}
          onChange={setPeriod}
          items={[
            { key: '24h', label: t('diamondContribution.hours24') },
            { key: 'total', label: t('diamondContribution.total') },
          ]}
        />
      </View>
      <PagedList
        list={list}
        renderItem={(contribution, place) => <Contributor {...contribution} rank={place + 1} />}
        empty={<StateView icon="diamond-outline" title={t('diamondContribution.noContributions')} />}
      />
    </Sheet>
  )
}

const idOf = ({ user }: Contribution) => getUserId(user)
/**
 * The live count comes first, then the figure in the room's stats, then 0. As ?? passes over only
 * null and undefined, a live count of 0 stands.
 */
const knownTotal = ({ diamonds, room }: RoomState) => diamonds ?? room?.stats?.totalDiamondsReceived ?? 0

/** Each period keeps its rows while the other one is on show. */
function useContributions(period: ContributionPeriod, visible: boolean) {
  const known = useRoom(knownTotal)
  /** The room's total as the last answer told it. Counts until the room itself hears of another one. */
  const [told, setTold] = useState<{ total: number; known: number } | null>(null)
  // Reads the store at the moment the answer arrives. The value from the render that started the
  // request could be old by then, and the answer would be dropped as outdated at once.
  const takeTotal = (total: number) => setTold({ total, known: knownTotal(useRoom.getState()) })
  // Both hooks run on every render, as hooks must. Switching tabs changes only which of them is
  // enabled.
  const lists = {
    '24h': usePeriod('24h', visible && period === '24h', takeTotal),
    total: usePeriod('total', visible && period === 'total', takeTotal),
  }
  // Say the room knows 500 and an answer tells 520: told holds 520 with known 500, so 520 is
  // shown. When the room then hears of 530, known no longer matches and 530 takes over.
  return { list: lists[period], total: told?.known === known ? told.total : known }
}

function usePeriod(period: ContributionPeriod, enabled: boolean, takeTotal: (total: number) => void) {
  // Outside a room the id is empty, and the list stays disabled, so no request goes out without a
  // room.
  const roomId = useRoomVisit((visit) => visit.activeRoomId) ?? ''
  return usePagedList<Contribution>({
    key: ['room', roomId, 'contributions', period],
    idOf,
    enabled: enabled && roomId !== '',
    // The total is taken along before the rows are returned. The loose comparison skips null and
    // undefined but lets 0 through, so an answer without a total leaves the earlier one in place.
    async load() {
      const { contributors, roomTotalDiamonds } = await getContributions(roomId, period)
      if (roomTotalDiamonds != null) takeTotal(numberOf(roomTotalDiamonds))
      return { rows: recordsIn(contributors) }
    },
  })
}

/**
 * Rank is the place in the list plus one, so places 0 to 2 become ranks 1 to 3 and get the gold
 * style, and rank 4 is plain. For hidden people the name is replaced by a short label built from
 * the number in it.
 */
function Contributor({ user, totalDiamonds, rank }: Contribution & { rank: number }) {
  const person = toPerson(user, { avatar: DEFAULT_AVATAR })
  const name = person.hidden ? hiddenLabelShort(hiddenNumberOf(person.name)) : person.name
  return (
    <UserRow
      person={{ ...person, name }}
      lead={
        <Text allowFontScaling={false} style={[styles.rank, rank <= 3 && styles.top]}>
          {rank}
        </Text>
      }
      right={<Text style={styles.amount}>💎 {short(totalDiamonds, 'contribution')}</Text>}
    />
  )
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: spacing.xs, borderBottomWidth: 1, borderBottomColor: colors.borderLight },
  rank: { ...typography.body, minWidth: 22, textAlign: 'center', color: colors.textSecondary },
  top: { ...typography.h3, textAlign: 'center', fontWeight: typography.weight.bold, color: colors.gold },
  amount: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.primary },
  total: { ...typography.h3, textAlign: 'center', color: colors.text },
})
