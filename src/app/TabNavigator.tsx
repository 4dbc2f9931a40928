import { type BottomTabBarButtonProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import type { ComponentType, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useInFront } from '@/core/pages/useInFront'
import { useUncovered } from '@/core/pages/useUncovered'
import { clearInvitationBanner, usePendingInvitationBanner } from '@/features/notifications/invitationBanner'
import { usePendingRoute } from '@/features/notifications/pendingRoute'
import type { TextKey } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { Icon, type IconName } from '@/ui/Icon'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { colors, shadows } from '@/ui/theme'
import { renderChatButton, renderChatIcon, type TabIconProps } from './ChatTabIcon'
import { ChatCountUpdates } from './chatCounts'
import { InvitationBanner } from './InvitationBanner'
import { lazyPage } from './lazyPage'
import { PageFrame } from './PageFrame'

type TabName = 'Home' | 'Feed' | 'Games' | 'Chat' | 'Profile'

const Tab = createBottomTabNavigator<Record<TabName, undefined>>()

/** It is fetched while the splash shows, so that the tabs open with their rooms. */
const loadHome = () => import('@/features/home/HomeScreen')
loadHome().catch(() => {})

type TabPage = {
  name: TabName
  label: TextKey<'screens'>
  component: ComponentType
  icon: (props: TabIconProps) => ReactNode
  /** In place of the usual one. */
  button?: (props: BottomTabBarButtonProps) => ReactNode
}

const tabs: TabPage[] = [
  {
    name: 'Home',
    label: 'tabs.home',
    component: lazyPage(async () => (await loadHome()).HomeScreen),
    icon: tabIcon('home', 'home-outline'),
  },
  {
    name: 'Feed',
    label: 'tabs.feed',
    component: lazyPage(async () => (await import('@/features/feed/FeedScreen')).FeedScreen),
    icon: tabIcon('star', 'star-outline'),
  },
  {
    name: 'Games',
    label: 'liveRoom:menu.games',
    component: lazyPage(async () => (await import('@/features/games/FunGamesScreen')).FunGamesScreen),
    icon: tabIcon('game-controller', 'game-controller-outline'),
  },
  {
    name: 'Chat',
    label: 'tabs.chat',
    component: lazyPage(async () => (await import('@/features/chat/inbox/ChatScreen')).ChatScreen),
    icon: renderChatIcon,
    button: renderChatButton,
  },
  {
    name: 'Profile',
    label: 'tabs.profile',
    component: lazyPage(async () => (await import('@/features/profile/ProfileScreen')).ProfileScreen),
    icon: tabIcon('person', 'person-outline'),
  },
]

function tabIcon(name: IconName, idleName: IconName) {
  return ({ focused, color, size }: TabIconProps) => <Icon name={focused ? name : idleName} size={size} color={color} />
}

/** The five main tabs: the home of whoever is signed in. */
export function TabNavigator() {
  const t = useText('screens')
  usePendingRoute()

  return (
    <View style={styles.page}>
      <LineBoundary>
        <ChatCountUpdates />
      </LineBoundary>
      <Tab.Navigator
        screenLayout={({ children }) => <TabFrame>{children}</TabFrame>}
        // Otherwise back would jump to the first tab.
        backBehavior="history"
        screenOptions={{
          headerShown: false,
          sceneStyle: { backgroundColor: colors.background },
          tabBarShowLabel: false,
          tabBarActiveTintColor: colors.primary,
          tabBarInactiveTintColor: colors.textMuted,
          tabBarStyle: styles.bar,
        }}
      >
        {tabs.map(({ name, label, component, icon, button }) => (
          <Tab.Screen
            key={name}
            name={name}
            component={component}
            options={{ tabBarAccessibilityLabel: t(label), tabBarIcon: icon, tabBarButton: button }}
          />
        ))}
      </Tab.Navigator>
      <LineBoundary>
        <Invitation />
      </LineBoundary>
    </View>
  )
}

/** The other tabs lie behind this one, where the keyboard would still find their buttons. */
const TabFrame = ({ children }: { children: ReactNode }) => (
  <View {...useBehind(!useUncovered())} style={styles.page}>
    <PageFrame>{children}</PageFrame>
  </View>
)

/** Only in front: its first moment counts from when people see it. */
function Invitation() {
  const isInFront = useInFront()
  if (!usePendingInvitationBanner() || !isInFront) return null

  const view = () => go('Notification', { tab: 'invitations' })
  const dismiss = () => {
    shieldPresses()
    clearInvitationBanner()
  }
  return <InvitationBanner onView={view} onDismiss={dismiss} />
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  bar: { ...shadows.md, backgroundColor: colors.surface, borderTopWidth: 1, borderTopColor: colors.border },
})
