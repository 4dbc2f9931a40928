import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { PictureView } from '@/ui/pictures/PictureView'
import { Screen } from '@/ui/Screen'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { FriendRequestCard } from './FriendRequestCard'
import type { RequestRow } from './friendRequests'
import { useFriendRequests } from './useFriendRequests'

/** Who wants to be friends. */
export function FriendRequestsScreen() {
  const t = useText('screens')
  const { list, takeOut } = useFriendRequests()
  const drawRequest = (request: RequestRow) => <FriendRequestCard request={request} onAnswered={takeOut} />

  return (
    <Screen title={t('friendRequest.title')} right={<SearchMark />}>
      <PagedList
        list={list}
        renderItem={drawRequest}
        contentStyle={styles.content}
        texts={{ failed: t('friendRequest.loadError') }}
        empty={<Nobody />}
      />
    </Screen>
  )
}

const SearchMark = () => (
  <View style={styles.mark}>
    <Icon name="search" size={22} color={colors.textSecondary} />
  </View>
)

function Nobody() {
  const t = useText('screens')
  return (
    <View style={styles.nobody}>
      <PictureView
        address={bundledAssetUri('assets/images/icons/hand.png')}
        fit="contain"
        autoPlay
        tint={palette.cyan.edge}
        style={styles.hand}
      />
      <Text style={styles.text}>{t('friendRequest.noRequests')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 600, alignSelf: 'center', padding: spacing.md, paddingTop: 0, gap: spacing.sm },
  mark: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  nobody: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg, padding: spacing.xxxl },
  hand: { width: 60, height: 60 },
  text: { ...typography.bodyLg, color: colors.textSecondary, textAlign: 'center' },
})
