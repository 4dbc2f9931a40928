import type { Ludo106Snapshot } from '@protocol/ludo'
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useRef } from 'react'
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go, replacePage, returnTo } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useLeaveGuard } from '@/core/pages/useLeaveGuard'
import { useLowBubble } from '@/features/visit/bubble/lowBubble'
import { uncoverPages } from '@/features/visit/leaveRoomFor'
import { useText } from '@/i18n/useText'
import { useAlert } from '@/ui/sheets/AlertProvider'
import { ludoNotice } from './ludoColors'
import { type LudoTableHandle, LudoTableView } from './view/LudoTableView'
import { isPlaying } from './view/tableRules'

/** A game on a page of its own. Whoever still plays is asked before they leave it. */
export function Ludo106GameScreen() {
  const navigation = useNavigation()
  const { gameId, snapshot } = useRoute<RouteProp<RouteParams, 'Ludo106Game'>>().params
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const table = useRef<LudoTableHandle>(null)
  const ask = useLeaveQuestion()
  useLowBubble()

  useLeaveGuard(true, (leave) => {
    const held = table.current
    if (held && !held.isLost() && isPlaying(held.getState()))
      ask({ leave, surrender: held.surrender, until: held.whilePlaying() })
    else leave()
  })

  function exit() {
    if (navigation.canGoBack()) navigation.goBack()
    else replacePage('Ludo106Lobby', undefined)
  }

  function playAgain() {
    const { mode, playerCount: players, fee } = table.current?.getState() ?? {}
    // The lobby that led here lies below already.
    navigation.dispatch(StackActions.popTo('Ludo106Lobby', { mode, players, fee }))
  }

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <StatusBar barStyle="light-content" backgroundColor={BACKGROUND} />
      {Boolean(gameId) && (
        <LudoTableView
          key={gameId}
          ref={table}
          gameId={gameId}
          snapshot={snapshot as Ludo106Snapshot | undefined}
          width={width}
          height={Math.max(320, height - top - bottom)}
          onExit={exit}
          onCall={comeBack}
          onAgain={playAgain}
          onRecharge={() => go('Recharge')}
        />
      )}
    </View>
  )
}

function comeBack() {
  uncoverPages()
  returnTo('Ludo106Game')
}

function useLeaveQuestion() {
  const t = useText('screens')
  const { showAlert } = useAlert()
  return ({ leave, surrender, until }: { leave: () => void; surrender: () => void; until: AbortSignal }) =>
    showAlert({
      title: t('ludo106.leaveTitle'),
      message: t('ludo106.leaveMsg'),
      ...ludoNotice,
      icon: 'exit-outline',
      until,
      buttons: [
        { text: t('ludo106.cancel'), style: 'cancel' },
        { text: t('ludo106.surrender'), style: 'destructive', onPress: surrender },
        { text: t('ludo106.leave'), onPress: leave },
      ],
    })
}

const BACKGROUND = '#050b1e'

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: BACKGROUND } })
