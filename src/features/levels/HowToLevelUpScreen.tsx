import { useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { useFailureNotice } from '@/ui/sheets/useFailureNotice'
import { Tabs } from '@/ui/Tabs'
import { colors, palette } from '@/ui/theme'
import { signOf } from './levelLook'
import type { LevelMethod } from './levelRecords'
import { methodsQuery } from './levelsApi'
import { MethodRow } from './MethodRow'

type Tab = RouteParams['HowToLevelUp']['track']

const tabs: { key: Tab; label: string }[] = [
  { key: 'wealth', label: 'Lifetime Wealth' },
  { key: 'charming', label: 'Charming' },
]

/** How people earn points for their wealth and their charm. */
export function HowToLevelUpScreen() {
  const { track = 'wealth' } = (useRoute().params ?? {}) as Partial<RouteParams['HowToLevelUp']>
  const [tab, setTab] = useState(track)
  const query = useQuery(methodsQuery)
  useFailureNotice(query, { title: 'Methods unavailable' })
  const told = query.data?.[tab] ?? []
  const methods = told.length > 0 ? told : usualMethods[tab]

  return (
    <Screen title="How to level up?">
      <View style={styles.tabs}>
        <Tabs items={tabs} value={tab} onChange={setTab} />
      </View>
      {!query.data && query.isFetching ? (
        <StateView query={query} loading="Loading methods..." />
      ) : (
        <RefreshableScroll query={query}>
          {methods.map(({ id, title, subtitle, rateLabel, icon, accentColor, valueLabel }) => (
            <MethodRow
              key={id}
              title={title}
              line={rateLabel || subtitle}
              value={valueLabel || '+1'}
              color={accentColor || palette.cyan.deep}
              sign={signOf(title)}
              icon={icon}
              hasArrow
            />
          ))}
        </RefreshableScroll>
      )}
    </Screen>
  )
}

const method = (
  id: string,
  title: string,
  rateLabel: string,
  accentColor: string,
  valueLabel: string,
): LevelMethod => ({
  id,
  title,
  rateLabel,
  accentColor,
  valueLabel,
  subtitle: '',
  icon: '',
})

const byCoins = (id: string, title: string, accentColor: string) =>
  method(id, title, '1 coin = 1 EXP', accentColor, '+1')
const byDiamonds = (id: string, title: string, accentColor: string) =>
  method(id, title, '1 Diamond = 5 EXP', accentColor, '+5')

/** For when the service has nothing to say. */
const usualMethods: Record<Tab, LevelMethod[]> = {
  wealth: [
    byCoins('w-1', 'Send Gifts', '#8b5cf6'),
    byCoins('w-2', 'Buy Cars', '#ec4899'),
    byCoins('w-3', 'Buy Frames', '#3b82f6'),
    byCoins('w-4', 'Buy Themes', '#ff5f1f'),
    byCoins('w-5', 'Buy VIP', '#d4a017'),
    byCoins('w-6', 'Gift VIP', '#22c55e'),
  ],
  charming: [byDiamonds('c-1', 'Accept Gifts', '#8b5cf6'), byDiamonds('c-2', 'Accept Trick Gift', '#22c55e')],
}

const styles = StyleSheet.create({ tabs: { borderBottomWidth: 1, borderColor: colors.borderLight } })
