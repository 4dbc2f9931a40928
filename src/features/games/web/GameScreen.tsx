/*
 * Shows a web game below a header, with the address and title taken from the route. While games
 * are blocked, a notice takes the place of the game. Otherwise Game hands the address to
 * useGamePage, and the phase that comes back decides what replaces the page or lies over it.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { refreshGamesAccess, useGamesBlocked } from '@/core/gamesAccess'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { PageHeader } from '@/ui/PageHeader'
import { StateView } from '@/ui/StateView'
import { colors, palette } from '@/ui/theme'
import { GameTrouble, SlowGame } from './GameTrouble'
import { gamesOrigin } from './readAddress'
import { useGamePage } from './useGamePage'

/** A game on a page of its own, outside of any room. */
export function GameScreen() {
  const t = useText('screens')
  // Opened without parameters, the screen loads the origin of the games itself.
  const {
    gameUrl = gamesOrigin,
    title = t('game.title'),
    asTab,
  } = useRoute<RouteProp<RouteParams, 'Game'>>().params ?? {}
  const navigation = useNavigation()
  const insets = useSafeAreaInsets()
  const isOff = useGamesBlocked()
  useFocusEffect(refreshAccess)

  const board = (
    <IconButton isPlain icon="trophy" color={palette.gold.base} label={t('board.title')} onPress={openBoard} />
  )
  // The key gives each address a Game of its own. Without it, a new address would keep the phase
  // and the launched page of the one before.
  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <PageHeader title={title} right={board} onBack={asTab === true ? undefined : navigation.goBack} />
      {isOff ? (
        <GameTrouble kind="off" />
      ) : (
        <Game key={gameUrl} url={gameUrl} title={title} onExit={navigation.goBack} />
      )}
    </View>
  )
}

/**
 * Declared outside the component, so it stays the same function between renders; useFocusEffect
 * would run a new one again. The braces hold back the return value, which would be taken for a
 * cleanup function.
 */
const refreshAccess = () => {
  refreshGamesAccess()
}
const openBoard = () => go('YuvoBoard')

function Game({ url, title, onExit }: { url: string; title: string; onExit: () => void }) {
  const t = useText('screens')
  const common = useText('common')
  // EXIT_GAME is the one message acted on here; useGamePage keeps those about being ready to
  // itself.
  const { phase, page, retry } = useGamePage({ url, title, onMessage: ({ type }) => type === 'EXIT_GAME' && onExit() })
  // In both phases `page` is null, so a notice has to fill the space. In the others it stays
  // mounted below whatever covers it and can still report that it is ready.
  const isMissing = phase === 'failed' || phase === 'noToken'
  return (
    <View style={styles.game}>
      {/* Without a token there is no page either: that is said first, and then why. */}
      {isMissing ? <GameTrouble kind="failed" onRetry={retry} /> : page}
      {phase === 'noToken' && <GameTrouble kind="noToken" onRetry={retry} />}
      {phase === 'noWebgl' && <GameTrouble kind="noWebgl" leave={{ label: common('buttons.back'), onPress: onExit }} />}
      {phase === 'slow' && <SlowGame onReload={retry} />}
      {phase === 'loading' && (
        <View style={styles.cover}>
          <StateView query={loading} loading={t('game.loadingMessage')} />
        </View>
      )}
    </View>
  )
}

/**
 * Looks to StateView like a query that is still under way. It never changes, because the phase
 * decides when the cover goes.
 */
const loading = { error: null, isFetching: true, refetch: () => {} }

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.black },
  game: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.background },
})
