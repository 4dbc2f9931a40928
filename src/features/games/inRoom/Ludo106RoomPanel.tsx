import { viewerRole } from '@protocol/rules/roomRoles'
import { type Ref, useImperativeHandle } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ArePagesCovered } from '@/core/useFocusBackHandler'
import { handleOpenGiftFromProfile } from '@/features/room/session/giftActions'
import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'
import { roomLayers } from '@/features/room/session/roomLayers'
import { useRoomVisit } from '@/features/room/session/roomVisit'
import { useRoom } from '@/features/room/session/useRoom'
import { visit } from '@/features/room/session/visit'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/FrescoImage'
import { IconButton } from '@/ui/IconButton'
import { colors, radius, spacing, typography, zIndex } from '@/ui/theme'
import { IMG, IMG_FILL } from '../ludo/ludoAssets'
import { ludoColors } from '../ludo/ludoColors'
import { LudoTableView } from '../ludo/view/LudoTableView'
import { rankedResult } from './roomTable/matchChanges'
import { ResultCard } from './roomTable/ResultCard'
import { TableSetup } from './roomTable/TableSetup'
import { useLudoTable } from './roomTable/useLudoTable'

export type RoomTableHandle = {
  /** Whether a match goes on at the table. */
  tableLive(): boolean
}

export type Ludo106RoomPanelProps = {
  ref?: Ref<RoomTableHandle>
  width: number
  height: number
  /** False while it is put away. */
  active: boolean
  onClose: () => void
}

/** Until people have seen who was first. */
const LAST_LOOK_MS = 1200

/** The room's own table for Ludo: who sits there, and then their match. */
export function Ludo106RoomPanel({ ref, width, height, active, onClose }: Ludo106RoomPanelProps) {
  const canManage = useRoom(({ room, me }) => viewerRole(room, me.id) !== 'user')
  const isBubble = useRoomVisit(({ isMinimized }) => isMinimized)
  const t = useText('common')
  const { table, busy, match, change, toast, wish, retry } = useLudoTable()
  useImperativeHandle(ref, () => ({ tableLive: () => table?.status === 'live' }))

  const { gameId, result } = match
  return (
    // Out of sight, its cards leave the back button to others.
    <ArePagesCovered value={!active || isBubble}>
      <View style={[styles.panel, { width, height }]}>
        {gameId ? (
          <LudoTableView
            key={gameId}
            gameId={gameId}
            width={width}
            height={height}
            variant="room"
            active={active}
            onExit={() => change({ type: 'ended', gameId })}
            onResult={(items, { players }) =>
              visit.after(LAST_LOOK_MS, () => change({ type: 'ended', gameId, result: rankedResult(items, players) }))
            }
            onClose={onClose}
            onRecharge={() => leaveRoomFor('Recharge')}
            onGiftUser={handleOpenGiftFromProfile}
            onOpenProfile={(userId) => roomLayers.open('userCard', { userId })}
          />
        ) : (
          <>
            <FrescoImage source={IMG.bg} style={IMG_FILL} />
            <ScrollView contentContainerStyle={styles.content}>
              <FrescoImage source={IMG.logo} resizeMode="contain" style={circle(logoFor(height))} />
              {table ? (
                <TableSetup table={table} busy={busy} canManage={canManage} width={width} wish={wish} />
              ) : (
                <Missing isLoading={table === undefined || busy === 'load'} onRetry={retry} />
              )}
            </ScrollView>
            <View style={styles.close}>
              <IconButton icon="close" label={t('buttons.close')} onPress={onClose} />
            </View>
          </>
        )}
        {result && <ResultCard result={result} onClose={() => change({ type: 'read' })} />}
        {toast && (
          <View role="alert" style={styles.toast}>
            <Text style={styles.words}>{toast}</Text>
          </View>
        )}
      </View>
    </ArePagesCovered>
  )
}

const logoFor = (height: number) => Math.min(110, Math.max(40, 0.18 * height))

function Missing({ isLoading, onRetry }: { isLoading: boolean; onRetry: () => void }) {
  const t = useText('screens')
  if (isLoading) return <ActivityIndicator size="large" color={colors.white} />
  return (
    <>
      <Text style={styles.words}>{t('ludo106.room.loadFailed')}</Text>
      <Button label={t('ludo106.retry')} onPress={onRetry} />
    </>
  )
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden' },
  close: { position: 'absolute', top: spacing.xs, right: spacing.xs },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: spacing.sm,
    padding: spacing.sm,
  },
  toast: {
    position: 'absolute',
    top: spacing.xxl,
    alignSelf: 'center',
    maxWidth: '90%',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
    backgroundColor: ludoColors.shade,
    pointerEvents: 'none',
    zIndex: zIndex.toast,
  },
  words: { ...typography.body, color: colors.text, textAlign: 'center' },
})
