import { useState } from 'react'
import { Keyboard, StyleSheet, Text, View } from 'react-native'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { InvitePeople } from './InvitePeople'
import { type MembersTab, MemberTabs } from './MemberTabs'
import { useFollowers } from './useFollowers'

/** The card would open under the sheet that still leaves. */
const CARD_AFTER_MS = 200

type MemberListProps = { visible: boolean; params?: { inviteSeat?: number }; close: () => void }

/** Who is in the room; or, with a seat to fill, who could take it. */
export function MemberList({ visible, params, close }: MemberListProps) {
  const t = useText('liveRoom')
  const inviteSeat = params?.inviteSeat
  const searchLabel = t(inviteSeat ? 'members.searchListeners' : 'members.searchUsers')
  const [tab, setTab] = useState<MembersTab>('online')
  const [isSearching, setSearching] = useState(false)
  const [search, setSearch] = useState('')
  const followers = useFollowers(visible && tab === 'member' && !inviteSeat)
  const listeners = useRoom(({ room }) => room?.stats?.currentListeners ?? 0)

  const toggleSearch = () => {
    if (isSearching) Keyboard.dismiss()
    setSearching(!isSearching)
  }
  const closeForGood = () => {
    Keyboard.dismiss()
    setSearching(false)
    setSearch('')
    close()
  }
  // The list comes back as it is now.
  const openCard = (userId: string) => {
    close()
    visit.after(CARD_AFTER_MS, () => roomLayers.open('userCard', { userId, list: params ?? {} }))
  }

  return (
    <Sheet
      visible={visible}
      onClose={closeForGood}
      kind="bottom"
      height="84%"
      scrolls={false}
      title={inviteSeat ? t('members.inviteToMic') : t('members.onlineCount', { count: listeners })}
      left={inviteSeat && <SeatBadge number={inviteSeat} />}
      right={
        <IconButton
          icon={isSearching ? 'close' : 'search'}
          color={colors.primary}
          fill={colors.primaryFade}
          label={searchLabel}
          onPress={toggleSearch}
        />
      }
    >
      {inviteSeat && <Text style={styles.subtitle}>{t('members.selectListenerInvite', { seat: inviteSeat })}</Text>}
      {isSearching && (
        <View style={styles.search}>
          <FormField kind="search" autoFocus placeholder={searchLabel} value={search} onChange={setSearch} />
        </View>
      )}
      {inviteSeat ? (
        <InvitePeople seatNumber={inviteSeat} search={search} openCard={openCard} close={closeForGood} />
      ) : (
        <MemberTabs
          tab={tab}
          onTab={setTab}
          search={search}
          followers={followers}
          openCard={openCard}
          close={closeForGood}
        />
      )}
    </Sheet>
  )
}

function SeatBadge({ number }: { number: number }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.seat}>
      <Icon name="mic" size={14} color={colors.primary} />
      <Text style={styles.seatText}>{t('seat.number', { number })}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  subtitle: { ...typography.bodySm, paddingHorizontal: spacing.lg, color: colors.textSecondary },
  search: { paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
  seat: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderRadius: radius.full,
    backgroundColor: palette.cyan.soft,
  },
  seatText: { ...typography.caption, color: colors.primary },
})
