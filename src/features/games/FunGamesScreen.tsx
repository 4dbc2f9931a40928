import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go } from '@/core/navigation'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { PageHeader } from '@/ui/PageHeader'
import { colors, spacing } from '@/ui/theme'
import { LudoCard } from './LudoCard'

/** The games tab. */
export function FunGamesScreen() {
  const t = useText('screens')
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.column}>
        <PageHeader
          title={t('game.title')}
          right={
            <IconButton icon="trophy" color={colors.gold} label={t('board.title')} onPress={() => go('YuvoBoard')} />
          }
        />
      </View>
      <ScrollView contentContainerStyle={[styles.column, styles.cards]}>
        <LudoCard />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  column: { width: '100%', maxWidth: 560, alignSelf: 'center' },
  cards: { padding: spacing.md },
})
