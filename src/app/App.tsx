import { QueryClientProvider } from '@tanstack/react-query'
import type { ComponentType } from 'react'
import { StatusBar } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { queryClient } from '@/core/queryClient'
import { FloatingToast } from '@/features/notifications/FloatingToast'
import { NotificationProvider } from '@/features/notifications/NotificationProvider'
import { FloatingRoomBubble } from '@/features/visit/bubble/FloatingRoomBubble'
import { LiveRoomProvider } from '@/features/visit/LiveRoomProvider'
import { WalletListener } from '@/features/wallet/WalletListener'
import { askBackHandlers } from '@/platform/screen/backHandlers'
import { KeyboardProvider } from '@/platform/screen/keyboard'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { AlertProvider } from '@/ui/sheets/AlertProvider'
import { OverlayProvider } from '@/ui/sheets/OverlayHost'
import { notePress } from '@/ui/sheets/pressShield'
import { AppSettingsGate } from './AppSettingsGate'
import { AppSettingsProvider } from './AppSettingsProvider'
import { BanEventListener } from './BanEventListener'
import { ErrorBoundary } from './ErrorBoundary'
import { LevelUpListener } from './LevelUpListener'
import { MaintenanceSocketListener } from './MaintenanceSocketListener'
import { NetworkProvider } from './NetworkProvider'
import { PageQueries } from './PageQueries'
import { FamilyCallLayer, LiveRoomLayer, NavUnderlay, QuestionLayer } from './RoomLayers'
import { SocketProvider } from './SocketProvider'

/**
 * The order decides what each part can reach. All above `AppSettingsGate` survives
 * while the gate shows its own page: the room visit, the connection, notices, settings.
 */
export function App() {
  return (
    <GestureHandlerRootView
      onStartShouldSetResponderCapture={notePress}
      // VoiceOver's two-finger scrub is an iPhone's back key.
      onAccessibilityEscape={askBackHandlers}
      style={{ flex: 1, backgroundColor: '#0D0D0D' }}
    >
      <ErrorBoundary onReset={() => queryClient.clear()}>
        <QueryClientProvider client={queryClient}>
          <PageQueries>
            <AppSettingsProvider>
              <LiveRoomProvider>
                <KeyboardProvider>
                  <SafeAreaProvider>
                    <NetworkProvider>
                      <AlertProvider>
                        <SocketProvider>
                          <Beside parts={[MaintenanceSocketListener]} />
                          <AppSettingsGate>
                            <NotificationProvider>
                              <OverlayProvider>
                                <StatusBar barStyle="light-content" backgroundColor="#04101A" translucent={false} />
                                <Beside parts={[BanEventListener, LevelUpListener, WalletListener, FamilyCallLayer]} />
                                <NavUnderlay />
                                <LiveRoomLayer />
                                <Beside parts={[FloatingToast, FloatingRoomBubble, QuestionLayer]} />
                              </OverlayProvider>
                            </NotificationProvider>
                          </AppSettingsGate>
                        </SocketProvider>
                      </AlertProvider>
                    </NetworkProvider>
                  </SafeAreaProvider>
                </KeyboardProvider>
              </LiveRoomProvider>
            </AppSettingsProvider>
          </PageQueries>
        </QueryClientProvider>
      </ErrorBoundary>
    </GestureHandlerRootView>
  )
}

/** What stands beside the pages. One that fails is missing, and all else goes on. */
const Beside = ({ parts }: { parts: readonly ComponentType[] }) =>
  parts.map((Part, i) => (
    <LineBoundary key={i}>
      <Part />
    </LineBoundary>
  ))
