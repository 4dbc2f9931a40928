import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PageHeader } from '@/ui/PageHeader'
import { colors } from '@/ui/theme'
import { ConversationList } from './ConversationList'
import { FriendsButton } from './FriendsButton'
import { useInbox } from './useInbox'

/** The chat tab: whom the user writes with. */
export function ChatScreen() {
  const { top } = useSafeAreaInsets()
  const inbox = useInbox('tab')

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <PageHeader title={inbox.title} right={<FriendsButton />} />
      <ConversationList inbox={inbox} />
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.background } })
