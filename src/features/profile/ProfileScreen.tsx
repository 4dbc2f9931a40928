import { useScrollToTop } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go } from '@/core/pages/navigation'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { PullToRefresh } from '@/platform/screen/PullToRefresh'
import { IconButton } from '@/ui/IconButton'
import { PageHeader } from '@/ui/PageHeader'
import { colors, spacing } from '@/ui/theme'
import { NoUser } from './own/NoUser'
import { OwnBalances } from './own/OwnBalances'
import { OwnCard } from './own/OwnCard'
import { OwnMenus } from './own/OwnMenus'
import { OwnTiles } from './own/OwnTiles'
import { useOwnTab } from './own/useOwnTab'

/** The last tab: who the signed-in user is, and the way to all that is theirs. */
export function ProfileScreen() {
  const t = useText('screens')
  const { top } = useSafeAreaInsets()
  const user = useSessionUser((user) => user)
  const { query, wealthLevel, unseenVisitors, unreadAnswers, refresh, seeVisitors, seeAnswers } = useOwnTab()
  const [pulled, setPulled] = useState(false)
  const scroller = useRef<ScrollView>(null)
  // By a tap on the tab that is open.
  useScrollToTop(scroller)

  if (!user) return <NoUser query={query} />

  const pull = () => {
    setPulled(true)
    refresh().finally(() => setPulled(false))
  }
  const openSupport = () => {
    seeAnswers()
    go('SupportChat')
  }

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.width}>
        <PageHeader
          title={t('profile.title')}
          right={
            <View style={styles.buttons}>
              <IconButton
                icon="headset-outline"
                label={t('support.title')}
                count={unreadAnswers}
                onPress={openSupport}
              />
              <IconButton icon="settings-outline" label={t('settings.title')} onPress={() => go('Settings')} />
            </View>
          }
        />
      </View>
      <ScrollView
        ref={scroller}
        contentContainerStyle={[styles.width, styles.content]}
        refreshControl={
          <PullToRefresh refreshing={pulled} onRefresh={pull} tint={colors.primary} background={colors.surfaceHigh} />
        }
      >
        <OwnCard user={user} wealthLevel={wealthLevel} unseenVisitors={unseenVisitors} onVisitors={seeVisitors} />
        <OwnBalances />
        <OwnTiles />
        <OwnMenus user={user} />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  // In a wide window, cards would become strips.
  width: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  buttons: { flexDirection: 'row', gap: spacing.xs },
  content: { gap: spacing.lg, paddingHorizontal: spacing.lg, paddingBottom: spacing.xxl },
})
