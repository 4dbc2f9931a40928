import { DarkTheme, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { type ReactNode, useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { navigationRef } from '@/core/pages/navigation'
import type { RouteName, RouteParams } from '@/core/pages/routes'
import { textIn } from '@/core/records'
import { getUser } from '@/core/session'
import { askAhead } from '@/features/home/homeQueries'
import { exitRoom } from '@/features/visit/roomVisit'
import { useRestoreRoomOnBack } from '@/features/visit/useRestoreRoomOnBack'
import { currentLanguage } from '@/i18n/i18n'
import { onBack } from '@/platform/screen/onBack'
import { colors } from '@/ui/theme'
import { tellUnreadEnd } from './banNotices'
import { connection } from './connection'
import { checkAuth, type FirstRoute, firstRouteFor } from './firstRoute'
import { PageEntrance } from './PageEntrance'
import { PageFrame } from './PageFrame'
import { SplashScreen } from './SplashScreen'
import { screenOptions, screens } from './screens'

const Stack = createNativeStackNavigator<RouteParams>()

const theme = {
  ...DarkTheme,
  colors: {
    ...DarkTheme.colors,
    background: colors.background,
    card: colors.background,
    border: colors.border,
    text: colors.text,
    primary: colors.primary,
  },
}

/** The one stack of pages. Shows the splash until the first of them is chosen, and its language is there. */
export function AppNavigator() {
  const [first, setFirst] = useState<FirstRoute | null>(null)
  const language = useStore(currentLanguage)

  useEffect(() => {
    let isHere = true
    checkAuth().then((route) => {
      if (!isHere) return
      // Whoever is banned hears no news and no calls into rooms, nor goes on in one after maintenance.
      const isBanned = route === 'Banned' || route === 'DeviceBanned'
      if (isBanned) exitRoom()
      connection.setBanned(isBanned)
      setFirst(route)
    })
    getUser().then((user) => {
      // Whoever starts in the tabs finds their rooms there.
      if (firstRouteFor(user) === 'MainTabs') askAhead(textIn(user, 'location')?.trim() || null)
    })
    return () => {
      isHere = false
    }
  }, [])

  const isReady = first !== null && language !== null
  // Only now: the navigator that has just appeared must not be asked before rooms and sheets.
  useEffect(() => (isReady ? onBack(goBack, 'last') : undefined), [isReady])

  useEffect(() => {
    if (isReady && first === 'Login') void tellUnreadEnd()
  }, [isReady, first])

  if (!isReady) return <SplashScreen />

  return (
    <NavigationContainer ref={navigationRef} theme={theme} documentTitle={{ enabled: false }}>
      <Stack.Navigator
        initialRouteName={first}
        screenOptions={{
          headerShown: false,
          contentStyle: { backgroundColor: colors.background },
          // Newer iPhones would go back at any swipe to the right. Boards and forms need these, so only the edge leads back.
          fullScreenGestureEnabled: false,
        }}
        screenLayout={({ children, options, navigation }) => (
          <PageEntrance animation={navigation.canGoBack() ? options.animation : 'fade'}>
            <StackPage>{children}</StackPage>
          </PageEntrance>
        )}
      >
        {(Object.keys(screens) as RouteName[]).map((name) => (
          <Stack.Screen key={name} name={name} component={screens[name]} options={screenOptions[name]} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  )
}

function StackPage({ children }: { children: ReactNode }) {
  useRestoreRoomOnBack()
  return <PageFrame>{children}</PageFrame>
}

function goBack(): boolean {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false
  navigationRef.goBack()
  return true
}
