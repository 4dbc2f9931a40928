/*
 * Holds the chosen category and asks `usePeriods` for the period; together they pick the board
 * that is drawn. The tabs change the category at once, while a pill or a swipe changes the period
 * only after the old content has slid out. Background, tabs, content and the bar with the own
 * place all follow from these two values. Couples get their own period tabs and a help button that
 * opens the tip.
 */
import type { BoardCategory } from '@protocol/rankings'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { BoardContent } from './BoardContent'
import { BoardBackground } from './background/BoardBackground'
import { categories, categoryKeys } from './boards'
import { IntimacyPeriodTabs } from './couples/IntimacyPeriodTabs'
import { IntimacyRulesTip } from './couples/IntimacyRulesTip'
import { PeriodPills } from './PeriodPills'
import { WIDEST } from './PeriodTabs'
import { SelfRankBar } from './SelfRankBar'
import { useAllBoards, useBoard } from './useBoards'
import { usePeriods } from './usePeriods'

/** Who gave and got most, today, this week and this month. */
export function YuvoBoardScreen() {
  const t = useText('screens')
  const common = useText('common')
  const [category, setCategory] = useState<BoardCategory>('coins')
  const [showsTip, setShowsTip] = useState(false)
  const { period, choose, swipe, style } = usePeriods()
  // Four categories by three periods make twelve queries. They have the same keys as the one of
  // `useBoard` below, so a change of tab finds an answer that has already come in.
  useAllBoards()
  const board = useBoard(category, period)

  const { color } = categories[category]
  const isOfCouples = category === 'intimacy'
  // The bar is drawn for these two only, and not before the board has data, since `me` is part of
  // the answer.
  const hasOwnPlace = category === 'coins' || category === 'diamonds'
  // The key of `BoardContent` joins category and period, as in `coins weekly`, so each board is
  // mounted anew and keeps no state of the one before.
  return (
    <Screen
      title={t('board.title')}
      right={
        isOfCouples && (
          <IconButton
            isPlain
            icon="help-circle-outline"
            label={common('buttons.help')}
            onPress={() => setShowsTip(true)}
          />
        )
      }
      backdrop={<BoardBackground key={category} category={category} />}
    >
      <View style={styles.column}>
        <Tabs
          isEven
          items={categoryKeys.map((key) => ({ key, label: t(`board.category.${key}`), ...categories[key] }))}
          value={category}
          onChange={setCategory}
        />
        {isOfCouples ? (
          <IntimacyPeriodTabs period={period} onChange={choose} />
        ) : (
          <PeriodPills period={period} onChange={choose} color={color} />
        )}
      </View>
      {/* Browsers would leave the scrolling of the board to the gesture. */}
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <View style={styles.stage}>
          <Animated.View style={[styles.column, styles.board, style]}>
            <BoardContent key={`${category} ${period}`} board={board} category={category} />
          </Animated.View>
        </View>
      </GestureDetector>
      {hasOwnPlace && board.data && (
        <View style={[styles.column, styles.foot]}>
          <SelfRankBar me={board.data.me} color={color} />
        </View>
      )}
      <IntimacyRulesTip visible={showsTip} onClose={() => setShowsTip(false)} />
    </Screen>
  )
}

/**
 * `stage` cuts off the content while it slides sideways. `foot` lies over the board and takes no
 * touches, so what is beneath the bar can still be pressed and scrolled.
 */
const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: WIDEST, alignSelf: 'center' },
  stage: { flex: 1, overflow: 'hidden' },
  board: { flex: 1 },
  foot: { position: 'absolute', bottom: 0, pointerEvents: 'none' },
})
