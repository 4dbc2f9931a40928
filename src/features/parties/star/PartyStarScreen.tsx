import type { PartyStarPeriod, PartyStarRow } from '@protocol/parties'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { GradientBox } from '@/ui/GradientBox'
import { IconButton } from '@/ui/IconButton'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { ArtNotice } from '../ArtNotice'
import { InfoSheet } from '../InfoSheet'
import { getPartyStar } from '../partiesApi'
import { PARTY_ART } from '../partyArt'
import { RankRow } from './RankRow'
import { starPeriod } from './starPeriod'
import { starRules } from './starRules'

type Kind = 'weekly' | 'monthly'

const types: Record<Kind, Record<'current' | 'last', PartyStarPeriod>> = {
  weekly: { current: 'thisWeek', last: 'lastWeek' },
  monthly: { current: 'thisMonth', last: 'lastMonth' },
}

const switches = {
  thisWeek: 'partySquare.switchLastWeek',
  lastWeek: 'partySquare.switchThisWeek',
  thisMonth: 'partySquare.switchLastMonth',
  lastMonth: 'partySquare.switchThisMonth',
} as const satisfies Record<PartyStarPeriod, string>

/** Hosts by what their parties got, each with their greatest fan. */
export function PartyStarScreen() {
  const t = useText('liveRoom')
  const [kind, setKind] = useState<Kind>('weekly')
  const [periods, setPeriods] = useState<Record<Kind, 'current' | 'last'>>({ weekly: 'current', monthly: 'current' })
  const [showsRules, setShowsRules] = useState(false)

  const isCurrent = periods[kind] === 'current'
  const type = types[kind][periods[kind]]
  const query = useQuery({ queryKey: ['partyStar', type], queryFn: async () => (await getPartyStar(type)) ?? {} })
  const board = query.data
  const rows = board && recordsIn(board.items)
  const rules = t('partySquare.starRulesTitle')

  return (
    <Screen
      title={t('partySquare.starTitle')}
      backdrop={<GradientBox colors={night} style={StyleSheet.absoluteFill} />}
      right={<IconButton isPlain icon="help-circle-outline" label={rules} onPress={() => setShowsRules(true)} />}
    >
      <View style={styles.page}>
        <Tabs
          isEven
          items={[
            { key: 'weekly', label: t('partySquare.weekly'), color: colors.white },
            { key: 'monthly', label: t('partySquare.monthly'), color: colors.white },
          ]}
          value={kind}
          onChange={setKind}
        />
        {board && <Text style={styles.period}>{starPeriod(t, board, isCurrent)}</Text>}
        <PagedList
          key={type}
          list={wholeList(rows, query, idOf)}
          renderItem={drawRow}
          texts={{ failed: t('partySquare.loadFailed') }}
          empty={<ArtNotice art={PARTY_ART.emptyRank} text={t('partySquare.emptyRank')} />}
          contentStyle={styles.rows}
        />
        <View style={styles.switch}>
          <Button
            icon="swap-horizontal"
            label={t(switches[type])}
            colors={switchGrad}
            onPress={() => setPeriods({ ...periods, [kind]: isCurrent ? 'last' : 'current' })}
          />
        </View>
      </View>
      <InfoSheet
        visible={showsRules}
        title={rules}
        sections={starRules(t, board?.rewards)}
        onClose={() => setShowsRules(false)}
      />
    </Screen>
  )
}

const idOf = ({ rank, presenter }: PartyStarRow) => `${rank} ${presenter?.id}`
const drawRow = (row: PartyStarRow) => <RankRow row={row} />

const night = [palette.bg600, palette.bg800, palette.bg900] as const
const switchGrad = [palette.magenta.base, palette.magenta.deep, palette.cyan.deep] as const

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
  period: { ...typography.sm, padding: spacing.s10, textAlign: 'center', color: colors.textSecondary },
  // The last row can pass the button.
  rows: { paddingBottom: 76 },
  switch: { position: 'absolute', right: spacing.lg, bottom: spacing.lg },
})
