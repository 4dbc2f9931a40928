import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs'
import { PlatformPressable } from '@react-navigation/elements'
import { StyleSheet, View } from 'react-native'
import { CountBadge, useCounted } from '@/ui/CountBadge'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'
import { useChatCounts } from './chatCounts'

/** What the tab bar hands to an icon. */
export type TabIconProps = { focused: boolean; color: string; size: number }

/** For the tab bar, which calls its icons as plain functions. Those can't use hooks. */
export const renderChatIcon = (props: TabIconProps) => <ChatTabIcon {...props} />

function ChatTabIcon({ focused, color, size }: TabIconProps) {
  const { messages, support } = useChatCounts()
  return (
    <View>
      <Icon name={focused ? 'chatbubbles' : 'chatbubbles-outline'} size={size} color={color} />
      <View style={styles.badges}>
        <CountBadge count={support} color={colors.warning} textColor={colors.black} />
        <View style={styles.messages}>
          <CountBadge count={messages} color={colors.error} textColor={colors.white} />
        </View>
      </View>
    </View>
  )
}

/** By itself, so that a message draws no other tab. */
export const renderChatButton = (props: BottomTabBarButtonProps) => <ChatTabButton {...props} />

function ChatTabButton(props: BottomTabBarButtonProps) {
  const { messages, support } = useChatCounts()
  return <PlatformPressable {...props} aria-label={useCounted(props['aria-label'] ?? '', messages + support)} />
}

const styles = StyleSheet.create({
  // One row, so that two wide badges lie side by side instead of covering each other.
  badges: { position: 'absolute', top: -3, left: -8, right: -6, flexDirection: 'row' },
  messages: { marginLeft: 'auto' },
})
