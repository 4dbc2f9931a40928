import { useQuery } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { PageHeader } from '@/ui/PageHeader'
import { colors, spacing } from '@/ui/theme'
import { LudoCard } from './LudoCard'
import { FunGames } from './menu/FunGames'
import { gamesQuery } from './menu/gamesQuery'

/** The games tab: Ludo for everybody, and games that open in one's own room. */
export function FunGamesScreen() {
  const t = useText('screens')
  const { top } = useSafeAreaInsets()
  const query = useQuery(gamesQuery)
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.header}>
        <View style={styles.title}>
          <PageHeader
            title={t('game.title')}
            right={
              <IconButton icon="trophy" color={colors.gold} label={t('board.title')} onPress={() => go('YuvoBoard')} />
            }
          />
        </View>
      </View>
      <RefreshableScroll query={query} contentStyle={styles.content}>
        <LudoCard />
        <FunGames query={query} />
      </RefreshableScroll>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  header: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  // Begins where the cards do.
  title: { marginLeft: -spacing.xs },
  content: { gap: spacing.md, padding: spacing.md },
})
