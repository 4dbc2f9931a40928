import type { Ludo106RoomTable } from '@protocol/ludo'
import { viewerRole } from '@protocol/rules/roomRoles'
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { IconButton } from '@/ui/IconButton'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'
import { IMG, IMG_FILL } from '../../ludo/ludoAssets'
import { TableFoot } from './TableFoot'
import { TableSetup } from './TableSetup'
import type { Wish } from './useLudoTable'

type TableLobbyProps = {
  /** Undefined: not known yet. Null: it couldn't be had. */
  table: Ludo106RoomTable | null | undefined
  busy: string | null
  isLoading: boolean
  width: number
  height: number
  wish: Wish
  onRetry: () => void
  onClose: () => void
}

/** Where people sit down before a match. */
export function TableLobby({ table, busy, isLoading, width, height, wish, onRetry, onClose }: TableLobbyProps) {
  const t = useText('common')
  const canManage = useRoom(({ room, me }) => viewerRole(room, me.id) !== 'user')
  return (
    <>
      <FrescoImage source={IMG.bg} style={IMG_FILL} />
      <ScrollView contentContainerStyle={styles.content}>
        {height > LOW && <FrescoImage source={IMG.logo} resizeMode="contain" style={styles.logo} />}
        {table ? (
          <TableSetup table={table} busy={busy} canManage={canManage} width={width} wish={wish} />
        ) : isLoading || table === undefined ? (
          <ActivityIndicator size="large" color={colors.white} />
        ) : (
          <Failed onRetry={onRetry} />
        )}
      </ScrollView>
      {table && <TableFoot table={table} busy={busy} canManage={canManage} wish={wish} />}
      <View style={styles.close}>
        <IconButton icon="close" label={t('buttons.close')} onPress={onClose} />
      </View>
    </>
  )
}

function Failed({ onRetry }: { onRetry: () => void }) {
  const t = useText('screens')
  return (
    <>
      <Text style={styles.words}>{t('ludo106.room.loadFailed')}</Text>
      <Button label={t('ludo106.retry')} onPress={onRetry} />
    </>
  )
}

/** Then the seats need the logo's place. */
const LOW = 470

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: spacing.s6,
    padding: spacing.s6,
  },
  logo: { width: 100, height: 100 },
  words: { ...typography.body, color: colors.text, textAlign: 'center' },
  close: { position: 'absolute', top: spacing.xs, right: spacing.xs },
})
