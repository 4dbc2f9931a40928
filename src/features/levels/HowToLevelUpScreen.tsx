import { useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { useFailureNotice } from '@/ui/sheets/useFailureNotice'
import { Tabs } from '@/ui/Tabs'
import { colors, palette } from '@/ui/theme'
import { methodRate, methodTitle, signOf } from './levelLook'
import { methodsQuery } from './levelsApi'
import { MethodRow } from './MethodRow'

type Tab = RouteParams['HowToLevelUp']['track']

/** How people earn points for their wealth and their charm. */
export function HowToLevelUpScreen() {
  const t = useText('screens')
  const { track = 'wealth' } = (useRoute().params ?? {}) as Partial<RouteParams['HowToLevelUp']>
  const [tab, setTab] = useState(track)
  const query = useQuery(methodsQuery)
  useFailureNotice(query, { title: t('userLevel.methodsUnavailable') })
  const methods = query.data?.[tab] ?? []
  const tabs: { key: Tab; label: string }[] = [
    { key: 'wealth', label: t('userLevel.tabLifetimeWealth') },
    { key: 'charming', label: t('userLevel.tabCharming') },
  ]

  return (
    <Screen title={t('userLevel.howToLevelUp')}>
      <View style={styles.tabs}>
        <Tabs isInset items={tabs} value={tab} onChange={setTab} />
      </View>
      {!query.data && query.isFetching ? (
        <StateView query={query} loading={t('userLevel.loadingMethods')} />
      ) : (
        <RefreshableScroll query={query}>
          {methods.map(({ id, title, subtitle, rateLabel, icon, accentColor, valueLabel }) => (
            <MethodRow
              key={id}
              title={methodTitle(t, title)}
              line={methodRate(t, rateLabel) || subtitle}
              value={valueLabel || '+1'}
              color={accentColor || palette.cyan.deep}
              sign={signOf(title)}
              icon={icon}
              hasArrow
            />
          ))}
          {methods.length === 0 && <UsualMethods tab={tab} />}
        </RefreshableScroll>
      )}
    </Screen>
  )
}

/** For when the service has nothing to say. */
function UsualMethods({ tab }: { tab: Tab }) {
  const t = useText('screens')
  const { unit, points, methods } = usual[tab]
  return methods.map(([name, color]) => (
    <MethodRow
      key={name}
      title={t(`userLevel.${name}`)}
      line={t(`userLevel.rate.${unit}`, { amount: 1, points })}
      value={`+${points}`}
      color={color}
      sign={signOf(name)}
      hasArrow
    />
  ))
}

const usual = {
  wealth: {
    unit: 'coin',
    points: 1,
    methods: [
      ['methodSendGifts', '#8b5cf6'],
      ['methodBuyCars', '#ec4899'],
      ['methodBuyFrames', '#3b82f6'],
      ['methodBuyThemes', '#ff5f1f'],
      ['methodBuyVip', '#d4a017'],
      ['methodGiftVip', '#22c55e'],
    ],
  },
  charming: {
    unit: 'diamond',
    points: 5,
    methods: [
      ['methodAcceptGifts', '#8b5cf6'],
      ['methodAcceptTrickGift', '#22c55e'],
    ],
  },
} as const

const styles = StyleSheet.create({ tabs: { borderBottomWidth: 1, borderColor: colors.borderLight } })
