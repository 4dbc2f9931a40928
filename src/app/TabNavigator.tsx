import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import type { ComponentType } from 'react'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, shadows } from '@/ui/theme'
import { Placeholder } from './Placeholder'

type TabName = 'Home' | 'Feed' | 'Games' | 'Chat' | 'Profile'

const Tab = createBottomTabNavigator<Record<TabName, undefined>>()

const tabs: { name: TabName; component: ComponentType; icon: IconName; idleIcon: IconName }[] = [
  { name: 'Home', component: Placeholder, icon: 'home', idleIcon: 'home-outline' },
  { name: 'Feed', component: Placeholder, icon: 'star', idleIcon: 'star-outline' },
  { name: 'Games', component: Placeholder, icon: 'game-controller', idleIcon: 'game-controller-outline' },
  { name: 'Chat', component: Placeholder, icon: 'chatbubbles', idleIcon: 'chatbubbles-outline' },
  { name: 'Profile', component: Placeholder, icon: 'person', idleIcon: 'person-outline' },
]

/** The five main tabs. */
export function TabNavigator() {
  return (
    <Tab.Navigator
      backBehavior="history"
      screenOptions={{
        headerShown: false,
        sceneStyle: { backgroundColor: colors.background },
        tabBarShowLabel: false,
        tabBarActiveTintColor: colors.primary,
        tabBarInactiveTintColor: colors.textMuted,
        tabBarStyle: {
          backgroundColor: colors.surface,
          borderTopWidth: 1,
          borderTopColor: colors.border,
          ...shadows.md,
        },
      }}
    >
      {tabs.map(({ name, component, icon, idleIcon }) => (
        <Tab.Screen
          key={name}
          name={name}
          component={component}
          options={{
            tabBarAccessibilityLabel: name,
            tabBarIcon: ({ focused, color, size }) => (
              <Icon name={focused ? icon : idleIcon} size={size} color={color} />
            ),
          }}
        />
      ))}
    </Tab.Navigator>
  )
}
