import { StyleSheet, Text, View } from 'react-native'
import type { Person } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { roomLayers } from '@/features/visit/roomLayers'
import { useLightMode } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { handleRemoveAdmin } from '../state/moderation'
import { adminRows } from './adminRows'
import { RowButton } from './RowButton'

const MOST_ADMINS = 13
/** The card would open under the sheet that still leaves. */
const CARD_AFTER_MS = 250

const noAdmins: never[] = []

/** Who helps the host. A tap opens their card. */
export function RoomAdmins({ close }: { close: () => void }) {
  const t = useText('liveRoom')
  const isHost = useRoom((room) => room.isHost)
  const isLight = useLightMode()
  const admins = useRoom(({ room }) => room?.admins ?? noAdmins)
  const members = useRoom((room) => room.members)
  const rows = adminRows(admins, members)

  const openCard = (userId: string) => {
    close()
    visit.after(CARD_AFTER_MS, () => roomLayers.open('userCard', { userId }))
  }
  const remove = async ({ id, name }: Person) => {
    const isSure = await dialog.ask({
      title: t('members.removeAdminTitle'),
      message: t('members.removeAdminMessage', { name }),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: t('members.removeAdmin'),
      no: t('room.cancel'),
      danger: true,
    })
    if (isSure) await handleRemoveAdmin(id, name)
  }

  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text role="heading" style={styles.title}>
          {t('room.admins')} ({rows.length}/{MOST_ADMINS})
        </Text>
        <Icon name="help-circle-outline" size={16} color={colors.textMuted} />
      </View>
      {rows.length === 0 && (
        <View style={styles.none}>
          <Icon name="person-outline" size={18} color={colors.textMuted} />
          <Text style={styles.noneText}>{t('room.noAdmins')}</Text>
        </View>
      )}
      {rows.map((admin) => (
        <UserRow
          key={admin.id}
          person={{ ...admin, frame: null }}
          size={46}
          animated={!isLight}
          onPress={() => openCard(admin.id)}
          right={
            isHost && (
              <RowButton
                icon="trash-outline"
                color={colors.error}
                label={t('members.removeAdmin')}
                onPress={() => remove(admin)}
              />
            )
          }
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  section: {
    gap: spacing.xs,
    paddingVertical: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6, paddingHorizontal: spacing.md },
  title: { ...typography.caption, color: colors.textSecondary },
  none: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.md },
  noneText: { ...typography.body, color: colors.textMuted },
})
