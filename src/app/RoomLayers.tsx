import { Suspense, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { FamilyCallPrompt } from '@/features/family/FamilyCallPrompt'
import { NextRoom } from '@/features/visit/door/NextRoom'
import { RoomDoor } from '@/features/visit/door/RoomDoor'
import { beginAnew, enterRoom, exitRoom, minimizeRoom, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { onBack } from '@/platform/screen/onBack'
import { outOfSight } from '@/platform/screen/outOfSight'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { Button } from '@/ui/Button'
import { StateView } from '@/ui/StateView'
import { useHasLayers } from '@/ui/sheets/OverlayHost'
import { QuestionSheets } from '@/ui/sheets/QuestionSheets'
import { colors, spacing } from '@/ui/theme'
import { AppNavigator } from './AppNavigator'
import { lazyPage, type MissingPageProps } from './lazyPage'
import { RoomErrorBoundary } from './RoomErrorBoundary'

const LiveRoom = lazyPage(async () => (await import('@/features/room/LiveRoom')).LiveRoom, MissingRoom)

/** The pages. Hidden, not removed, while a room covers them. */
export function NavUnderlay() {
  const isCovered = useRoomVisit(isRoomShown)
  useKeyboardAway(isCovered)
  return (
    <View {...useBehind(useHasLayers() || isCovered)} style={[styles.underlay, isCovered && styles.hidden]}>
      <ArePagesCovered value={isCovered}>
        <AppNavigator />
      </ArePagesCovered>
    </View>
  )
}

/** The room page. It stays mounted while minimised, so voice and timers go on. */
export function LiveRoomLayer() {
  const { isRoomActive, isMinimized, visitNumber } = useRoomVisit()
  const behind = useBehind(useHasLayers() || isMinimized)
  // Phones may halt a web page that nobody could see.
  const hasWebPage = useRoom(({ video, gamePlace }) => Boolean(video || gamePlace))

  // While nothing else is to do, so that the first tap on a room doesn't wait for it.
  useEffect(() => whenIdle(LiveRoom.preload), [])
  // Asked after the room page, which may have something to close, and also while that page isn't there.
  useEffect(() => onBack(minimizeShownRoom), [])

  return (
    <>
      <NextRoom />
      {isRoomActive && (
        <View {...behind} style={[styles.room, isMinimized && (hasWebPage ? styles.behind : styles.hidden)]}>
          <ArePagesCovered value={isMinimized}>
            <RoomErrorBoundary key={visitNumber} onRetry={beginAnew} onExit={exitRoom}>
              <Suspense fallback={<LoadingRoom />}>
                <LiveRoom />
              </Suspense>
            </RoomErrorBoundary>
          </ArePagesCovered>
        </View>
      )}
    </>
  )
}

const isRoomShown = (visit: { isRoomActive: boolean; isMinimized: boolean }) => visit.isRoomActive && !visit.isMinimized

function minimizeShownRoom(): boolean {
  const isShown = isRoomShown(useRoomVisit.getState())
  if (isShown) minimizeRoom()
  return isShown
}

/** Not every browser can tell when it is idle. */
function whenIdle(run: () => void): () => void {
  if (typeof requestIdleCallback === 'undefined') {
    const timer = setTimeout(run, 1000)
    return () => clearTimeout(timer)
  }
  const request = requestIdleCallback(run)
  return () => cancelIdleCallback(request)
}

function LoadingRoom() {
  const t = useText('liveRoom')
  const room = useRoomVisit((visit) => visit.backgroundRoom)
  return <RoomDoor room={room} wait={t('room.loadingRoom')} onLeave={exitRoom} />
}

function MissingRoom({ error, tryAgain }: MissingPageProps) {
  const t = useText('liveRoom')
  return (
    <View style={styles.page}>
      <StateView query={{ error, isFetching: false, refetch: tryAgain }} />
      <View style={styles.leave}>
        <Button kind="quiet" label={t('room.leave')} onPress={exitRoom} />
      </View>
    </View>
  )
}

export function QuestionLayer() {
  return <QuestionSheets cover={useRoomVisit((visit) => (isRoomShown(visit) ? visit.visitNumber : 0))} />
}

export function FamilyCallLayer() {
  return <FamilyCallPrompt onGo={enterRoom} />
}

const styles = StyleSheet.create({
  underlay: { flex: 1, backgroundColor: '#0D0D0D' },
  hidden: outOfSight,
  // Below the pages also while it covers them: whatever changes its place leaves an iPhone's screen for a moment.
  room: { ...StyleSheet.absoluteFill, zIndex: -1 },
  behind: { pointerEvents: 'none' },
  leave: { width: '100%', maxWidth: 400, alignSelf: 'center' },
  page: { flex: 1, justifyContent: 'center', padding: spacing.xxxl, backgroundColor: colors.background },
})
