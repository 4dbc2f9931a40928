import type { ClassicTable, LudoLaunch } from '@protocol/games'
import { viewerRole } from '@protocol/rules/roomRoles'
import { useEffect, useEffectEvent } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useRoom } from '@/features/visit/useRoom'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors } from '@/ui/theme'
import { ClassicSeats } from './ClassicSeats'
import { standingAt } from './classicTable'
import { LudoCreateDialog } from './LudoCreateDialog'
import { useClassicTable } from './useClassicTable'

type LudoTableModalProps = {
  visible: boolean
  close: () => void
  onReturnToGame: (launch: LudoLaunch, isSpectator: boolean, playerId?: string | number | null) => void
}

/** The room's table for classic Ludo: people open it, sit down and start. A running match is led to at once. */
export function LudoTableModal({ visible, close, onReturnToGame }: LudoTableModalProps) {
  const t = useText('common')
  const ownId = useSessionUser((user) => user?.playerId)
  const { yuvoCoins } = useWallet()
  const canManage = useRoom(({ room, me }) => viewerRole(room, me.id) !== 'user')
  const { table, me, isBusy, error, setError, wish } = useClassicTable(close)

  const enter = ({ launch, ...running }: ClassicTable) => {
    const { isPlaying, playerId } = standingAt(running, me, ownId)
    if (launch) onReturnToGame(launch, !isPlaying, playerId)
    close()
  }
  const enterAtOnce = useEffectEvent(() => table && enter(table))
  const leadsOn = visible && table?.status === 'live' && Boolean(table.launch)
  useEffect(() => {
    if (leadsOn) enterAtOnce()
  }, [leadsOn])

  return (
    <>
      <OverlaySheet visible={visible && table === undefined} animationType="fade" onRequestClose={close}>
        <View style={styles.waiting}>
          <ActivityIndicator size="large" color={colors.primary} aria-label={t('status.loading')} />
        </View>
      </OverlaySheet>
      <LudoCreateDialog
        visible={visible && table === null}
        balance={yuvoCoins}
        busy={isBusy}
        error={error}
        onCreate={(options) => wish('ludo:open_table', options)}
        onClose={close}
      />
      <Sheet visible={visible && Boolean(table)} kind="card" busy={isBusy} title="🎲 Ludo" onClose={close}>
        {table && (
          <ClassicSeats
            table={table}
            standing={standingAt(table, me, ownId)}
            canManage={canManage}
            isBusy={isBusy}
            error={error}
            onError={setError}
            onWish={wish}
            onEnter={() => enter(table)}
          />
        )}
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.overlay },
})
